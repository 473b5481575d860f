#include "engine/data/JsonRecord.h"

#include "engine/data/FieldFinder.h"
#include "engine/data/JsonBuilder.h"

namespace Engine {

class JsonRecordReader {
public:
    static void ReadRecord(const Json& dictionary, const RecordType& type, void* record);

    static void ReadList(const Json& json, const Field& field, const ValueType& type, void* list);

private:
    static void ReadValue(const Json& json, const Field& field, const ValueType& type, void* value);
};

namespace {

[[noreturn]] void Fail(const Field& field, const char* expected, const Json& json) {
    throw DataError("\"" + std::string(field.Key) + "\" should be " + expected + ", but is " + json.ToText());
}

float ToFloat(const Json& json) {
    return json.GetKind() == Json::Kind::Number ? static_cast<float>(json.Number())
                                                : static_cast<float>(json.ToInt());
}

} // namespace

void JsonRecordReader::ReadRecord(const Json& dictionary, const RecordType& type, void* record) {
    FieldFinder fields(type);
    const Json::Word* name = dictionary.m_value.get() + 1;
    for (size_t left = dictionary.Count(); left > 0; --left) {
        const Json::Word* value = name + JsonBuilder::SizeOf(name);
        if (const Field* field = fields.Find(Json::TextAt(name)))
            ReadValue(Json::Borrow(value), *field, *field->Type,
                      static_cast<std::byte*>(record) + field->Offset);
        name = value + JsonBuilder::SizeOf(value);
    }
}

void JsonRecordReader::ReadValue(const Json& json, const Field& field, const ValueType& type, void* value) {
    if (json.IsMissing()) return;
    switch (type.Form) {
    case ValueForm::Int32:
        *static_cast<int32_t*>(value) = json.ToInt();
        break;
    case ValueForm::Int64:
        *static_cast<int64_t*>(value) = json.ToLong();
        break;
    case ValueForm::Enum: {
        if (json.GetKind() != Json::Kind::Integer) Fail(field, "an integer", json);
        const int32_t number = json.ToInt();
        std::memcpy(value, &number, sizeof number);
        break;
    }
    case ValueForm::Text:
        if (json.GetKind() != Json::Kind::Text) Fail(field, "a string", json);
        *static_cast<std::string*>(value) = json.Text();
        break;
    case ValueForm::Bool:
        // A flag may also be written as 0 or 1.
        *static_cast<bool*>(value) = json.GetKind() == Json::Kind::Flag ? json.Flag() : json.ToInt() != 0;
        break;
    case ValueForm::Float:
        *static_cast<float*>(value) = ToFloat(json);
        break;
    case ValueForm::Double:
        *static_cast<double*>(value) = ToFloat(json); // rounded to single precision, too
        break;
    case ValueForm::List:
        ReadList(json, field, type, value);
        break;
    case ValueForm::Record:
        if (json.GetKind() == Json::Kind::Dictionary) ReadRecord(json, *type.Record, value);
        break;
    case ValueForm::Owned:
        if (json.GetKind() == Json::Kind::Dictionary) ReadRecord(json, *type.Record, type.Make(value));
        break;
    case ValueForm::Floats:
    case ValueForm::Link:
    case ValueForm::Asset:
        break; // only used in scene files
    }
}

// Elements of the wrong kind are left out.
void JsonRecordReader::ReadList(const Json& json, const Field& field, const ValueType& type, void* list) {
    if (json.GetKind() != Json::Kind::List) return;
    const ValueType& elementType = *type.Element;
    const bool wantsRecords = elementType.Form == ValueForm::Record || elementType.Form == ValueForm::Owned;
    auto* element = static_cast<std::byte*>(type.Resize(list, json.Count()));
    const Json::Word* source = json.m_value.get() + 1;
    size_t fittingCount = 0;
    for (size_t left = json.Count(); left > 0; --left, source += JsonBuilder::SizeOf(source)) {
        const Json value = Json::Borrow(source);
        const Json::Kind kind = value.GetKind();
        if (wantsRecords != (kind == Json::Kind::Dictionary)) continue;
        if (elementType.Form == ValueForm::Text && kind != Json::Kind::Text) continue;
        ReadValue(value, field, elementType, element);
        element += elementType.Size;
        ++fittingCount;
    }
    type.Truncate(list, fittingCount);
}

void ReadJson(const Json& dictionary, const RecordType& type, void* record) {
    if (dictionary.GetKind() != Json::Kind::Dictionary)
        throw DataError(std::string(type.Name) + " needs a JSON object, not " + dictionary.ToText());
    JsonRecordReader::ReadRecord(dictionary, type, record);
}

void ReadJsonList(const Json& list, const ValueType& type, void* records) {
    // The field is only named in errors about plain values, which a list of records doesn't contain.
    JsonRecordReader::ReadList(list, /*field=*/{}, type, records);
}

namespace {

void AddValue(JsonBuilder& to, const ValueType& type, const void* value);

// Returns how many members it has added.
size_t AddMembers(JsonBuilder& to, const RecordType& type, const void* record) {
    size_t count = type.Base ? AddMembers(to, *type.Base, record) : 0;
    for (const Field& field : type.Fields) {
        if (!field.Type) continue; // an operation
        to.Text(field.Key);
        AddValue(to, *field.Type, static_cast<const std::byte*>(record) + field.Offset);
        ++count;
    }
    return count;
}

void AddRecord(JsonBuilder& to, const RecordType& type, const void* record) {
    const size_t dictionary = to.Open(Json::Kind::Dictionary);
    const size_t count = AddMembers(to, type, record);
    to.Close(dictionary, count);
}

void AddValue(JsonBuilder& to, const ValueType& type, const void* value) {
    switch (type.Form) {
    case ValueForm::Int32:
    case ValueForm::Enum: {
        int32_t number; // copied, because the value may be an enumeration
        std::memcpy(&number, value, sizeof number);
        to.Integer(number);
        break;
    }
    case ValueForm::Int64:
        to.Integer(*static_cast<const int64_t*>(value));
        break;
    case ValueForm::Text:
        to.Text(*static_cast<const std::string*>(value));
        break;
    case ValueForm::Bool:
        to.Flag(*static_cast<const bool*>(value));
        break;
    case ValueForm::Float:
        to.Number(*static_cast<const float*>(value));
        break;
    case ValueForm::Double:
        to.Number(*static_cast<const double*>(value));
        break;
    case ValueForm::List: {
        const std::span<const std::byte> bytes = type.Elements(value);
        const size_t list = to.Open(Json::Kind::List);
        for (size_t offset = 0; offset < bytes.size(); offset += type.Element->Size)
            AddValue(to, *type.Element, &bytes[offset]);
        to.Close(list, bytes.size() / type.Element->Size);
        break;
    }
    case ValueForm::Record:
        AddRecord(to, *type.Record, value);
        break;
    case ValueForm::Owned:
        if (const void* record = type.GetRecord(value))
            AddRecord(to, *type.Record, record);
        else
            to.Missing();
        break;
    case ValueForm::Floats:
    case ValueForm::Link:
    case ValueForm::Asset:
        to.Missing();
        break; // only used in scene files
    }
}

} // namespace

Json ToJson(const ValueType& type, const void* value) {
    JsonBuilder builder;
    AddValue(builder, type, value);
    return builder.Take();
}

} // namespace Engine
