#pragma once

#include "engine/Object.h"
#include "engine/Ptr.h"
#include "engine/data/Bytes.h"

#include <functional>
#include <string>
#include <string_view>

namespace Engine {

class Bundle;

// Creates the asset on the main thread. Takes other assets that it refers to from the bundle.
using AssetMaker = std::function<Ptr<Object>(Bundle& home)>;

// A class of assets: its name in bundles, and how its bytes are read. Read may run on any thread and does the
// heavy work; the maker that it returns does the rest on the main thread. Both may throw.
struct AssetKind {
    std::string_view Name;
    AssetMaker (*Read)(const std::string& name, SharedBytes bytes);
};

// A piece of content, such as a picture, a sound or a text, shared by everything that uses it. Each class
// that can be stored in bundles has a member `static const AssetKind Kind`.
class Asset : public Object {
public:
    explicit Asset(std::string name) : m_name(std::move(name)) {}

    const std::string& Name() const { return m_name; }

    // Frees its data. Whatever still uses the asset shows, plays or reads nothing from then on.
    virtual void Release() { DeclareGone(); }
    bool IsReleased() const { return IsGone(); }

private:
    std::string m_name;
};

} // namespace Engine
