#include "ui/sound/ISoundBundles.h"

#include "engine/ProgramWide.h"

namespace Core::Sound {
namespace {

Engine::Ptr<ISoundBundles>& Named() {
    static Engine::ProgramWide<Engine::Ptr<ISoundBundles>> s_bundles;
    return s_bundles.Get();
}

} // namespace

ISoundBundles& ISoundBundles::Current() {
    return *Named();
}

void ISoundBundles::SetCurrent(Engine::Ptr<ISoundBundles> bundles) {
    Named() = std::move(bundles);
}

} // namespace Core::Sound
