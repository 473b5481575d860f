#pragma once

#include "engine/Object.h"
#include "engine/Ptr.h"
#include "engine/data/Bytes.h"

#include <functional>
#include <string>
#include <string_view>

namespace Engine {

class Bundle;

// Makes the object, between frames. Other assets that it names it takes from the bundle.
using AssetMaker = std::function<Ptr<Object>(Bundle& home)>;

// How one class of assets is called in bundles and how its bytes are read. Read may run on any thread: it
// does the heavy work and leaves to the maker what must wait for the main thread. Both may throw.
struct AssetKind {
    std::string_view Name;
    AssetMaker (*Read)(const std::string& name, SharedBytes bytes);
};

// What content is made of: a picture, a sound, a text. All who show it share it. Each class that bundles hold
// has a member `static const AssetKind Kind`.
class Asset : public Object {
public:
    explicit Asset(std::string name) : m_name(std::move(name)) {}

    const std::string& Name() const { return m_name; }

    // Frees what it holds. Whoever still has it sees, hears or reads nothing from then on.
    virtual void Release() { DeclareGone(); }
    bool IsReleased() const { return IsGone(); }

private:
    std::string m_name;
};

} // namespace Engine
