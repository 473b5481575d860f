#pragma once

#include "engine/Event.h"

#include <functional>
#include <map>
#include <memory>

namespace Gui::Utils {

// Callbacks registered under keys. A one-shot callback runs only once.
template <class Key> class EventRegister {
public:
    // Disposing of the subscription removes the callback.
    Engine::Subscription Regist(Key key, bool isOneShot, Engine::Ref<Engine::Object> owner,
                                std::function<void()> act) {
        // Shared, because the listener has to know it before Add has returned it.
        const auto subscription = std::make_shared<Engine::Subscription>();
        *subscription = Listeners(key).Add(owner, [subscription, isOneShot, act = std::move(act)] {
            if (isOneShot) subscription->Dispose();
            act();
        });
        return *subscription;
    }

    void OnAction(Key key) { Listeners(key).Fire(); }
    void Clear(Key key) { Listeners(key).RemoveAll(); }
    void ClearAll() {
        for (auto& [key, listeners] : m_listeners) listeners.RemoveAll();
    }

private:
    Engine::Event<>& Listeners(Key key) { return m_listeners[key]; }

    std::map<Key, Engine::Event<>> m_listeners;
};

} // namespace Gui::Utils
