#include "engine/figure/FigureAsset.h"

#include "engine/assets/Bundle.h"

namespace Engine {

const AssetKind FigureAsset::Kind{
    "figure",
    [](const std::string& name, SharedBytes bytes) -> AssetMaker {
        return [name, data = MakePtr<FigureData>(FigureData::Read(bytes.View))](Bundle& home) {
            return MakePtr<FigureAsset>(name, data, home.Load<Picture>(name));
        };
    },
};

} // namespace Engine
