#include "engine/assets/TextAsset.h"

namespace Engine {

const AssetKind TextAsset::Kind{"text", [](const std::string& name, SharedBytes bytes) -> AssetMaker {
                                    return [name, bytes = std::move(bytes)](Bundle&) {
                                        return MakePtr<TextAsset>(name, bytes);
                                    };
                                }};

void TextAsset::Release() {
    Asset::Release();
    m_bytes = {};
}

} // namespace Engine
