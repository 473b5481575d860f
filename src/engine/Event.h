#pragma once

#include "engine/Guard.h"
#include "engine/Object.h"
#include "engine/Ref.h"

#include <functional>
#include <memory>
#include <vector>

namespace Engine {

// A handle that can cancel an event listener or a timer. Destroying the handle cancels nothing.
class Subscription {
public:
    Subscription() = default;
    explicit Subscription(std::weak_ptr<bool> isOn) : m_isOn(std::move(isOn)) {}

    void Dispose() {
        if (const std::shared_ptr<bool> isOn = m_isOn.lock()) *isOn = false;
    }
    bool IsOn() const {
        const std::shared_ptr<bool> isOn = m_isOn.lock();
        return isOn && *isOn;
    }

private:
    std::weak_ptr<bool> m_isOn;
};

// A list of listeners. Each belongs to an owner and is silently dropped when the owner is gone. While the
// event fires, removed listeners are skipped, and added ones wait for the next time.
template <class... Arguments> class Event {
public:
    using Listener = std::function<void(Arguments...)>;

    Subscription Add(Ref<Object> owner, Listener listener) {
        m_entries.push_back(std::make_shared<Entry>(owner, std::move(listener)));
        const std::shared_ptr<Entry>& entry = m_entries.back();
        return Subscription(std::shared_ptr<bool>(entry, &entry->IsOn));
    }

    void RemoveAll() {
        for (const std::shared_ptr<Entry>& entry : m_entries) entry->IsOn = false;
        m_entries.clear();
    }

    void Fire(Arguments... arguments) {
        std::erase_if(m_entries,
                      [](const std::shared_ptr<Entry>& entry) { return !entry->IsOn || !entry->Owner; });
        const std::vector<std::shared_ptr<Entry>> entries = m_entries;
        for (const std::shared_ptr<Entry>& entry : entries) {
            if (!entry->IsOn || !entry->Owner) continue;
            Guard(entry->Owner.Get(), [&] { entry->Call(arguments...); });
        }
    }

    bool IsEmpty() const { return m_entries.empty(); }

private:
    struct Entry {
        Ref<Object> Owner;
        Listener Call;
        bool IsOn = true;
    };

    std::vector<std::shared_ptr<Entry>> m_entries;
};

} // namespace Engine
