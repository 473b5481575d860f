#include "framework/IAssetBundles.h"

#include "engine/ProgramWide.h"

namespace Core {
namespace {

Engine::Ptr<IAssetBundles>& Named() {
    static Engine::ProgramWide<Engine::Ptr<IAssetBundles>> s_bundles;
    return s_bundles.Get();
}

} // namespace

IAssetBundles& IAssetBundles::Current() {
    return *Named();
}

void IAssetBundles::SetCurrent(Engine::Ptr<IAssetBundles> bundles) {
    Named() = std::move(bundles);
}

} // namespace Core
