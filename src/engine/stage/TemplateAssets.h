#pragma once

#include "engine/data/Field.h"

#include <simdjson.h>

#include <map>
#include <string>

namespace Engine {

class Bundle;

// The assets that a template names, from its own bundle or the built-in resources. They are loaded with it
// and live as long as it does.
class TemplateAssets {
public:
    void Load(simdjson::dom::array nodes, Bundle& home);

    // Empty when there is none.
    Ptr<Object> Find(const std::string& name, const AssetKind& kind) const;

private:
    void LoadAll(simdjson::dom::element node, Bundle& home);
    void LoadFor(const ValueType& type, simdjson::dom::element text, Bundle& home);

    std::map<std::pair<std::string, const AssetKind*>, Ptr<Object>> m_assets;
};

} // namespace Engine
