#pragma once

#include "engine/data/Field.h"

#include <simdjson.h>

#include <functional>
#include <map>
#include <string>
#include <string_view>

namespace Engine {

class Bundle;

// The assets that a template names, from its own bundle or the built-in resources. They are loaded with it
// and live as long as it does.
class TemplateAssets {
public:
    void Load(simdjson::dom::array nodes, Bundle& home);

    // Calls `visit` for each asset that the nodes name. Safe on any thread.
    using Visit = std::function<void(std::string_view name, const AssetKind& kind)>;
    static void ForEach(simdjson::dom::array nodes, const Visit& visit);

    // Empty when there is none.
    Ptr<Object> Find(const std::string& name, const AssetKind& kind) const;

private:
    std::map<std::pair<std::string, const AssetKind*>, Ptr<Object>> m_assets;
};

} // namespace Engine
