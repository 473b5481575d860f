#include "framework/IAssetBundles.h"

#include "engine/ProgramWide.h"

namespace Core {
namespace {

Engine::Ptr<IAssetBundles>& CurrentBundles() {
    static Engine::ProgramWide<Engine::Ptr<IAssetBundles>> s_bundles;
    return s_bundles.Get();
}

} // namespace

IAssetBundles& IAssetBundles::Current() {
    return *CurrentBundles();
}

void IAssetBundles::SetCurrent(Engine::Ptr<IAssetBundles> bundles) {
    CurrentBundles() = std::move(bundles);
}

} // namespace Core
