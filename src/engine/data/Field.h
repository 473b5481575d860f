#pragma once

#include "engine/Math.h"
#include "engine/Ptr.h"

#include <array>
#include <cstddef>
#include <cstdint>
#include <span>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

// One table of fields per record. A record is a plain struct that declares
//
//     struct UserRankMasterModel {
//         int32_t RankId{};
//         std::string Name;
//         static const Engine::RecordType Type;
//     };
//
// and its .cpp file names the fields once, for master bundles, replies, saves and scene files alike:
//
//     RECORD(UserRankMasterModel, FIELD("rank_id", RankId), FIELD("name", Name));
//
// No other member can be called Type.

namespace Engine {

struct AssetKind;
struct RecordType;
class Component;

enum class ValueForm : uint8_t {
    Bool,
    Int32,
    Int64,
    Float,
    Double,
    Text,   // std::string; a null reads as empty
    Enum,   // an enumeration over int32_t; unknown numbers are kept
    Floats, // a point, size or colour: several floats in a row
    Record, // a nested record
    List,   // std::vector of any form but Bool
    Owned,  // Ptr to a record; a null leaves it empty
    Link,   // Ref to a scene object or component, by its path in the scene file
    Asset,  // Ptr to an asset, by its name
};

// Tells the code that reads, writes and copies records how to handle a member of some C++ type.
struct ValueType {
    ValueForm Form;
    uint32_t Size;
    void (*Copy)(void* to, const void* from) = nullptr; // null for Record and List: see CopyMember
    const RecordType* Record = nullptr;                 // Record, Owned
    const ValueType* Element = nullptr;                 // List
    void* (*Resize)(void* list,
                    size_t count) = nullptr; // List: replaces all elements, returns the first
    std::span<const std::byte> (*Elements)(const void* list) = nullptr; // List: for writing
    void (*Truncate)(void* list, size_t count) = nullptr;               // List: keeps the first ones
    void* (*Make)(void* owned) = nullptr;                               // Owned: fills it with a new record
    void (*Clear)(void* owned) = nullptr;                               // Owned: empties it
    const void* (*GetRecord)(const void* owned) = nullptr;              // Owned: the record, or null
    bool (*SetLink)(void* link, Object* target) = nullptr; // Link: false when the target is of another type
    Object* (*GetLink)(const void* link) = nullptr;        // Link: null when missing
    bool (*SetAsset)(void* asset, const Ptr<Object>& value) = nullptr; // Asset: false for another type
    const AssetKind* Kind = nullptr;                                   // Asset: the kind to look up
    std::span<const std::string_view> Names = {};                      // Enum: names of the values from 0 on
};

// Specialise this for an enumeration whose values are written as words in text files.
template <class T> inline constexpr std::array<std::string_view, 0> EnumNames{};

// The argument that a message, a call in an animation or a timed call passes to an operation.
class Argument {
public:
    Argument() = default;
    Argument(double number) : m_number(number) {}
    Argument(std::string text) : m_text(std::move(text)) {}
    Argument(const char* text) : m_text(text) {}
    Argument(double number, std::string text) : m_number(number), m_text(std::move(text)) {}
    Argument(Ref<Object> object) : m_object(object) {}

    // Converts the argument to the type of the operation's parameter. A value that was not given is 0, empty
    // or null.
    template <class T> T As() const {
        if constexpr (std::is_same_v<T, std::string>)
            return m_text;
        else if constexpr (std::is_arithmetic_v<T> || std::is_enum_v<T>)
            return static_cast<T>(m_number);
        else
            return T(dynamic_cast<typename T::Target*>(m_object.Get()));
    }

private:
    double m_number = 0;
    std::string m_text;
    Ref<Object> m_object;
};

// A member that can be accessed by name: a value, or an operation of a component.
struct Field {
    std::string_view Key;
    uint32_t Offset = 0;
    const ValueType* Type = nullptr;                               // null for an operation
    bool IsPath = false;                                           // Key is the path of a child object
    bool IsOptional = false;                                       // a scene file may leave it out
    void (*Call)(Component& component, const Argument&) = nullptr; // an operation
};

template <class... Members> constexpr std::array<Field, sizeof...(Members)> ListMembers(Members... members) {
    return {members...};
}

struct RecordType {
    std::string_view Name;
    std::span<const Field> Fields;
    const RecordType* Base = nullptr;
};

// Copies a member of any type. Records, also in lists, are copied field by field.
void CopyMember(const ValueType& type, void* to, const void* from);

template <class T> struct ValueTypeOf;

template <class T> void CopyValue(void* to, const void* from) {
    *static_cast<T*>(to) = *static_cast<const T*>(from);
}

template <ValueForm form, class T> struct PlainValueType {
    static constexpr ValueType Type{.Form = form, .Size = sizeof(T), .Copy = CopyValue<T>};
};
template <> struct ValueTypeOf<bool> : PlainValueType<ValueForm::Bool, bool> {};
template <> struct ValueTypeOf<int32_t> : PlainValueType<ValueForm::Int32, int32_t> {};
template <> struct ValueTypeOf<int64_t> : PlainValueType<ValueForm::Int64, int64_t> {};
template <> struct ValueTypeOf<float> : PlainValueType<ValueForm::Float, float> {};
template <> struct ValueTypeOf<double> : PlainValueType<ValueForm::Double, double> {};
template <> struct ValueTypeOf<std::string> : PlainValueType<ValueForm::Text, std::string> {};

template <> struct ValueTypeOf<Vector2> : PlainValueType<ValueForm::Floats, Vector2> {};
template <> struct ValueTypeOf<Vector3> : PlainValueType<ValueForm::Floats, Vector3> {};
template <> struct ValueTypeOf<Colour> : PlainValueType<ValueForm::Floats, Colour> {};
template <> struct ValueTypeOf<Rectangle> : PlainValueType<ValueForm::Floats, Rectangle> {};

template <class T>
    requires std::is_enum_v<T>
struct ValueTypeOf<T> {
    static_assert(sizeof(T) == sizeof(int32_t));
    static constexpr ValueType Type{
        .Form = ValueForm::Enum, .Size = sizeof(T), .Copy = CopyValue<T>, .Names = EnumNames<T>};
};

template <class T>
    requires std::is_same_v<decltype(T::Type), const RecordType>
struct ValueTypeOf<T> {
    static constexpr ValueType Type{.Form = ValueForm::Record, .Size = sizeof(T), .Record = &T::Type};
};

template <class T> struct ValueTypeOf<std::vector<T>> {
    static_assert(!std::is_same_v<T, bool>, "use std::vector<int32_t> for a list of flags");
    static constexpr ValueType Type{
        .Form = ValueForm::List,
        .Size = sizeof(std::vector<T>),
        .Element = &ValueTypeOf<T>::Type,
        .Resize = [](void* list, size_t count) -> void* {
            auto& elements = *static_cast<std::vector<T>*>(list);
            std::vector<T>(count).swap(elements);
            return elements.data();
        },
        .Elements =
            [](const void* list) {
                return std::as_bytes(std::span(*static_cast<const std::vector<T>*>(list)));
            },
        .Truncate =
            [](void* list, size_t count) {
                auto& elements = *static_cast<std::vector<T>*>(list);
                while (elements.size() > count) elements.pop_back();
            },
    };
};

template <class T>
    requires std::is_same_v<decltype(T::Type), const RecordType>
struct ValueTypeOf<Ptr<T>> {
    static constexpr ValueType Type{
        .Form = ValueForm::Owned,
        .Size = sizeof(Ptr<T>),
        .Copy = CopyValue<Ptr<T>>,
        .Record = &T::Type,
        .Make = [](void* owned) -> void* {
            auto& pointer = *static_cast<Ptr<T>*>(owned);
            pointer = MakePtr<T>();
            return pointer.Get();
        },
        .Clear = [](void* owned) { *static_cast<Ptr<T>*>(owned) = nullptr; },
        .GetRecord = [](const void* owned) -> const void* {
            return static_cast<const Ptr<T>*>(owned)->Get();
        },
    };
};

template <class T> struct ValueTypeOf<Ref<T>> {
    static constexpr ValueType Type{
        .Form = ValueForm::Link,
        .Size = sizeof(Ref<T>),
        .Copy = CopyValue<Ref<T>>,
        .SetLink =
            [](void* link, Object* target) {
                T* fitting = dynamic_cast<T*>(target);
                *static_cast<Ref<T>*>(link) = fitting;
                return fitting != nullptr;
            },
        .GetLink = [](const void* link) -> Object* { return static_cast<const Ref<T>*>(link)->Get(); },
    };
};

// An asset is an Object without a record table of its own.
template <class T>
    requires(std::is_base_of_v<Object, T> && !requires { T::Type; })
struct ValueTypeOf<Ptr<T>> {
    static constexpr ValueType Type{
        .Form = ValueForm::Asset,
        .Size = sizeof(Ptr<T>),
        .Copy = CopyValue<Ptr<T>>,
        .SetAsset =
            [](void* asset, const Ptr<Object>& value) {
                std::shared_ptr<T> fitting = std::dynamic_pointer_cast<T>(value.Shared());
                const bool fits = fitting != nullptr;
                *static_cast<Ptr<T>*>(asset) = std::move(fitting);
                return fits;
            },
        .Kind = &T::Kind,
    };
};

} // namespace Engine

#define FIELD(key, member)                                                                                   \
    ::Engine::Field {                                                                                        \
        .Key = key, .Offset = offsetof(Self, member),                                                        \
        .Type = &::Engine::ValueTypeOf<decltype(Self::member)>::Type                                         \
    }

// An element of a std::array under a key of its own, as in "item_1", "item_2".
#define FIELD_AT(key, member, index)                                                                         \
    ::Engine::Field {                                                                                        \
        key, offsetof(Self, member) + (index) * sizeof(decltype(Self::member)::value_type),                  \
            &::Engine::ValueTypeOf<decltype(Self::member)::value_type>::Type                                 \
    }

// A whole std::array under "key1", "key2" and so on.
#define FIELDS_1_TO_2(key, member) FIELD_AT(key "1", member, 0), FIELD_AT(key "2", member, 1)
#define FIELDS_1_TO_3(key, member) FIELDS_1_TO_2(key, member), FIELD_AT(key "3", member, 2)
#define FIELDS_1_TO_4(key, member) FIELDS_1_TO_3(key, member), FIELD_AT(key "4", member, 3)
#define FIELDS_1_TO_5(key, member) FIELDS_1_TO_4(key, member), FIELD_AT(key "5", member, 4)
#define FIELDS_1_TO_6(key, member) FIELDS_1_TO_5(key, member), FIELD_AT(key "6", member, 5)
#define FIELDS_1_TO_7(key, member) FIELDS_1_TO_6(key, member), FIELD_AT(key "7", member, 6)
#define FIELDS_1_TO_8(key, member) FIELDS_1_TO_7(key, member), FIELD_AT(key "8", member, 7)
#define FIELDS_1_TO_9(key, member) FIELDS_1_TO_8(key, member), FIELD_AT(key "9", member, 8)
#define FIELDS_1_TO_10(key, member) FIELDS_1_TO_9(key, member), FIELD_AT(key "10", member, 9)
#define FIELDS_0_TO_1(key, member) FIELD_AT(key "0", member, 0), FIELD_AT(key "1", member, 1)
#define FIELDS_0_TO_2(key, member) FIELDS_0_TO_1(key, member), FIELD_AT(key "2", member, 2)
#define FIELDS_0_TO_3(key, member) FIELDS_0_TO_2(key, member), FIELD_AT(key "3", member, 3)
#define FIELDS_0_TO_4(key, member) FIELDS_0_TO_3(key, member), FIELD_AT(key "4", member, 4)
#define FIELDS_0_TO_5(key, member) FIELDS_0_TO_4(key, member), FIELD_AT(key "5", member, 5)
#define FIELDS_0_TO_6(key, member) FIELDS_0_TO_5(key, member), FIELD_AT(key "6", member, 6)
#define FIELDS_0_TO_7(key, member) FIELDS_0_TO_6(key, member), FIELD_AT(key "7", member, 7)
#define FIELDS_0_TO_8(key, member) FIELDS_0_TO_7(key, member), FIELD_AT(key "8", member, 8)

// A member of an element of a std::array, as in "item1_id", "item1_count", "item2_id".
#define FIELD_IN(key, member, index, part)                                                                   \
    ::Engine::Field {                                                                                        \
        key,                                                                                                 \
            offsetof(Self, member) + (index) * sizeof(decltype(Self::member)::value_type) +                  \
                offsetof(decltype(Self::member)::value_type, part),                                          \
            &::Engine::ValueTypeOf<decltype(decltype(Self::member)::value_type::part)>::Type                 \
    }

#define OPTIONAL_FIELD(key, member)                                                                          \
    ::Engine::Field {                                                                                        \
        .Key = key, .Offset = offsetof(Self, member),                                                        \
        .Type = &::Engine::ValueTypeOf<decltype(Self::member)>::Type, .IsOptional = true                     \
    }

// Goes into the record's own namespace. With a base: RECORD_WITH_BASE(Record, Base, FIELD(...), ...).
#define RECORD(RecordClass, ...)                                                                             \
    struct RecordClass##Fields {                                                                             \
        using Self = RecordClass;                                                                            \
        static constexpr ::Engine::Field List[] = {__VA_ARGS__};                                             \
    };                                                                                                       \
    constinit const ::Engine::RecordType RecordClass::Type {                                                 \
#RecordClass, RecordClass##Fields::List                                                              \
    }

#define RECORD_WITH_BASE(RecordClass, BaseClass, ...)                                                        \
    struct RecordClass##Fields {                                                                             \
        using Self = RecordClass;                                                                            \
        static constexpr ::Engine::Field List[] = {__VA_ARGS__};                                             \
    };                                                                                                       \
    constinit const ::Engine::RecordType RecordClass::Type {                                                 \
#RecordClass, RecordClass##Fields::List, &BaseClass::Type                                            \
    }
