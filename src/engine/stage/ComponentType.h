#pragma once

#include "engine/data/Field.h"

#include <functional>
#include <span>
#include <string>
#include <string_view>

namespace Engine {

class Component;
class SceneObject;

// Describes a component class: its name, how to make one, and the table of members that scene files and
// SceneObject::Send find by name.
struct ComponentType {
    enum Hook : uint8_t { HasUpdate = 1, HasLateUpdate = 2, IsDrawn = 4 };

    std::string_view Name; // with its namespaces: Gui::Title::TitleView
    const ComponentType* Base;
    std::span<const Field> Members;
    uint8_t Hooks;
    Component* (*Make)(); // null for an abstract class

    ComponentType(std::string_view name, const ComponentType* base, std::span<const Field> members,
                  uint8_t hooks, Component* (*make)());

    // By its full name or the end of it (TitleView, Title::TitleView); null when none or several fit.
    static const ComponentType* Find(std::string_view name);
    static std::span<const ComponentType* const> All();

    // Returns the member of this name, from this class or its nearest base that has one, or null.
    const Field* FindMember(std::string_view name) const;
};

template <class T> constexpr std::string_view NameOfType() {
    constexpr std::string_view text = __PRETTY_FUNCTION__;
    constexpr size_t start = text.find("T = ") + 4;
    return text.substr(start, text.find_first_of(";]", start) - start);
}

// Call passes the argument on to the member function, converted to its parameter's type.
template <auto operation> struct OperationCall;
template <class T, void (T::*operation)()> struct OperationCall<operation> {
    static void Call(Component& component, const Argument&) { (static_cast<T&>(component).*operation)(); }
};
template <class T, class Parameter, void (T::*operation)(Parameter)> struct OperationCall<operation> {
    static void Call(Component& component, const Argument& argument) {
        (static_cast<T&>(component).*operation)(argument.As<std::remove_cvref_t<Parameter>>());
    }
};

} // namespace Engine

// In the class, first thing: COMPONENT(TitleView)
#define COMPONENT(Class)                                                                                     \
public:                                                                                                      \
    static const ::Engine::ComponentType Type;                                                               \
    const ::Engine::ComponentType& GetType() const override {                                                \
        return Type;                                                                                         \
    }                                                                                                        \
                                                                                                             \
private:                                                                                                     \
    struct MemberTable;

// In its .cpp file, in its namespace:
//
//     COMPONENT_TYPE(TitleView, GameBaseView, FIELD("logo", m_logo), OPERATION(OnClickStart));
#define COMPONENT_TYPE(Class, BaseClass, ...)                                                                \
    struct Class::MemberTable {                                                                              \
        using Self = Class;                                                                                  \
        static constexpr auto List = ::Engine::ListMembers(__VA_ARGS__);                                     \
        static constexpr uint8_t Hooks =                                                                     \
            (std::is_same_v<decltype(&Self::OnUpdate), void (::Engine::Component::*)()>                      \
                 ? 0                                                                                         \
                 : ::Engine::ComponentType::HasUpdate) |                                                     \
            (std::is_same_v<decltype(&Self::OnLateUpdate), void (::Engine::Component::*)()>                  \
                 ? 0                                                                                         \
                 : ::Engine::ComponentType::HasLateUpdate) |                                                 \
            Self::Traits;                                                                                    \
        static ::Engine::Component* Make() {                                                                 \
            return []<class T>() -> ::Engine::Component* {                                                   \
                if constexpr (std::is_abstract_v<T>)                                                         \
                    return nullptr;                                                                          \
                else                                                                                         \
                    return new T;                                                                            \
            }.template operator()<Self>();                                                                   \
        }                                                                                                    \
    };                                                                                                       \
    const ::Engine::ComponentType Class::Type {                                                              \
        ::Engine::NameOfType<Class>(), &BaseClass::Type, Class::MemberTable::List,                           \
            Class::MemberTable::Hooks, std::is_abstract_v<Class> ? nullptr : &Class::MemberTable::Make       \
    }

#define OPERATION(member)                                                                                    \
    ::Engine::Field {                                                                                        \
        .Key = #member, .Call = &::Engine::OperationCall<&Self::member>::Call                                \
    }

// Declares a node that the component's code looks up by its path, so that the check of all scene files
// reports it when it is missing.
#define CHILD_PATH(path)                                                                                     \
    ::Engine::Field {                                                                                        \
        .Key = path, .IsPath = true                                                                          \
    }
