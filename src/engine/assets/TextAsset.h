#pragma once

#include "engine/assets/Asset.h"

namespace Engine {

// A text, or bytes of any kind.
class TextAsset final : public Asset {
public:
    static const AssetKind Kind;

    TextAsset(std::string name, SharedBytes bytes) : Asset(std::move(name)), m_bytes(std::move(bytes)) {}

    std::string_view Text() const { return m_bytes.Text(); }
    std::span<const std::byte> Bytes() const { return m_bytes.View; }

    void Release() override;

private:
    SharedBytes m_bytes;
};

} // namespace Engine
