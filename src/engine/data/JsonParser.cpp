#include "engine/data/DataError.h"
#include "engine/data/JsonBuilder.h"

#include <simdjson.h>

namespace Engine {
namespace {

namespace ondemand = simdjson::ondemand;

constexpr int MaxJsonDepth = 64;

// Source is a document or a value.
template <class Source> void Add(JsonBuilder& builder, Source& source, int depth) {
    if (depth > MaxJsonDepth) throw DataError("the JSON is nested too deeply");
    switch (source.type()) {
    case ondemand::json_type::object: {
        const size_t dictionary = builder.Open(Json::Kind::Dictionary);
        size_t count = 0;
        for (ondemand::field field : source.get_object()) {
            builder.Text(field.unescaped_key());
            Add(builder, field.value(), depth + 1);
            ++count;
        }
        builder.Close(dictionary, count);
        break;
    }
    case ondemand::json_type::array: {
        const size_t list = builder.Open(Json::Kind::List);
        size_t count = 0;
        for (ondemand::value element : source.get_array()) {
            Add(builder, element, depth + 1);
            ++count;
        }
        builder.Close(list, count);
        break;
    }
    case ondemand::json_type::string:
        builder.Text(source.get_string());
        break;
    case ondemand::json_type::number: {
        int64_t integer = 0; // get_number() would do, but reads long fractions as 0
        if (source.get_int64().get(integer) == simdjson::SUCCESS)
            builder.Integer(integer);
        else
            builder.Number(source.get_double());
        break;
    }
    case ondemand::json_type::boolean:
        builder.Flag(source.get_bool());
        break;
    case ondemand::json_type::null:
        // type() has looked only at the first letter.
        if (!source.is_null()) throw DataError("the JSON contains an unknown word");
        builder.Missing();
        break;
    default: // unknown words in newer releases of simdjson; older ones throw by themselves
        throw DataError("the JSON contains an unknown word");
    }
}

} // namespace

Json Json::Parse(std::string_view text) {
    thread_local ondemand::parser parser;
    try {
        const simdjson::padded_string padded(text);
        ondemand::document document = parser.iterate(padded);
        JsonBuilder builder;
        builder.Reserve(text.size() / 2 + 4); // a byte of text becomes half a word at most
        Add(builder, document, /*depth=*/1);
        if (document.current_location().error() != simdjson::OUT_OF_BOUNDS) return {}; // more text follows
        return builder.Take();
    } catch (const simdjson::simdjson_error&) {
    } catch (const DataError&) {
    }
    return {};
}

} // namespace Engine
