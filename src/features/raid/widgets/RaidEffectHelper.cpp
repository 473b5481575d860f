#include "features/raid/widgets/RaidEffectHelper.h"

#include "bundles/AssetBundleNameConst.h"
#include "engine/draw/Image.h"
#include "engine/stage/SceneObject.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "framework/sound/SeType.h"
#include "scenes/Screens.h"

namespace Gui {

COMPONENT_TYPE(RaidEffectHelper, Core::BaseBehaviour, FIELD("picture", m_raidbossImage),
               FIELD("screen", m_screenTapEvent), OPERATION(CloseRaidEffect));
COMPONENT_TYPE(RaidEffectAnimationHandler, Engine::Component, OPERATION(FinishRaidAppearMotion));

void RaidEffectHelper::OpenRaidEffect(int32_t bossMasterId, std::function<void(Callback then)> closeLoading,
                                      Callback callback) {
    m_input = InputLock::Take();
    m_closeLoading = std::move(closeLoading);
    m_callback = std::move(callback);
    LoadBossImage(bossMasterId);
}

void RaidEffectHelper::LoadBossImage(int32_t bossMasterId) {
    const std::string name = Engine::Format(AssetBundleNameConst::AssetName_CharacterFull, bossMasterId);
    m_picture.TryToShow(name, name, Screens::UnloadListOf(*this), IntoImage(m_raidbossImage),
                        [this] { Show(); });
}

// From here on, a tap ends the effect.
void RaidEffectHelper::Show() {
    Listen(m_screenTapEvent, Core::SeType::None, [this] { CloseRaidEffect(); });
    m_closeLoading(/*then=*/{});
    Host().SetActive(true);
    m_input.Release();
}

void RaidEffectHelper::CloseRaidEffect() {
    Host().SetActive(false);
    if (const auto then = std::exchange(m_callback, {})) then();
}

void RaidEffectAnimationHandler::FinishRaidAppearMotion() {
    Host().SendUpwards("CloseRaidEffect");
}

} // namespace Gui
