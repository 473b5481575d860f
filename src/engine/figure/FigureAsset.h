#pragma once

#include "engine/assets/Asset.h"
#include "engine/draw/Picture.h"
#include "engine/figure/FigureData.h"

namespace Engine {

// A figure as stored in bundles, with its atlas: the picture of the same name that contains its parts.
class FigureAsset final : public Asset {
public:
    static const AssetKind Kind;

    FigureAsset(std::string name, Ptr<FigureData> data, Ptr<Picture> atlas)
        : Asset(std::move(name)), m_data(std::move(data)), m_atlas(std::move(atlas)) {}

    const Ptr<FigureData>& Data() const { return m_data; }
    const Ptr<Picture>& Atlas() const { return m_atlas; } // empty: the figure moves, but can't be seen

private:
    Ptr<FigureData> m_data;
    Ptr<Picture> m_atlas;
};

} // namespace Engine
