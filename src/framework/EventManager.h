#pragma once

#include "engine/Event.h"

#include <map>
#include <memory>
#include <stdexcept>

namespace Core {

// Lets the parts of a screen communicate without knowing each other. Events are identified by the values of
// an enumeration and have one argument, whose type is set by the event's first subscription.
template <class TKey> class EventManager {
public:
    template <class TArg> Engine::Subscription Subscribe(TKey key, Engine::Ref<Engine::Object> owner,
                                                         std::function<void(TArg)> action) {
        std::shared_ptr<Subject>& subject = m_events[key];
        if (!subject) subject = std::make_shared<SubjectOf<TArg>>();
        return As<TArg>(*subject).Listeners.Add(owner, std::move(action));
    }

    // Calls all subscribers, in the order of their subscription, before it returns.
    template <class TArg> void Raise(TKey key, TArg arg) {
        const auto found = m_events.find(key);
        if (found == m_events.end()) return;
        const std::shared_ptr<Subject> subject = found->second;
        As<TArg>(*subject).Listeners.Fire(std::move(arg));
    }

    void UnsubscribeAll() {
        const auto events = std::move(m_events);
        m_events.clear();
        for (const auto& [key, subject] : events) subject->Close();
    }

private:
    struct Subject {
        virtual ~Subject() = default;
        virtual void Close() = 0;
    };
    template <class TArg> struct SubjectOf : Subject {
        Engine::Event<TArg> Listeners;
        void Close() override { Listeners.RemoveAll(); }
    };

    template <class TArg> static SubjectOf<TArg>& As(Subject& subject) {
        if (auto* fitting = dynamic_cast<SubjectOf<TArg>*>(&subject)) return *fitting;
        throw std::logic_error("the event has an argument of another type");
    }

    std::map<TKey, std::shared_ptr<Subject>> m_events;
};

} // namespace Core
