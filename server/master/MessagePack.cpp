#include "server/master/MessagePack.h"

#include "engine/data/MessagePack.h"

#include <json/value.h>

namespace Server {

namespace {

void Write(const Json::Value& value, Engine::MessagePackWriter& writer) {
    switch (value.type()) {
    case Json::nullValue:
        writer.Nil();
        break;
    case Json::booleanValue:
        writer.Flag(value.asBool());
        break;
    case Json::intValue:
    case Json::uintValue:
        writer.Integer(value.asInt64());
        break;
    case Json::realValue:
        writer.Number(value.asDouble());
        break;
    case Json::stringValue:
        writer.Text(value.asString());
        break;
    case Json::arrayValue:
        writer.List(value.size());
        for (const Json::Value& element : value) Write(element, writer);
        break;
    case Json::objectValue:
        writer.Map(value.size());
        for (auto member = value.begin(); member != value.end(); ++member) {
            writer.Text(member.name());
            Write(*member, writer);
        }
        break;
    }
}

} // namespace

std::string ToMessagePack(const Json::Value& value) {
    Engine::MessagePackWriter writer;
    Write(value, writer);
    return writer.Bytes();
}

} // namespace Server
