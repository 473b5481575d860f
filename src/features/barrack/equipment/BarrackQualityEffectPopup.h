#pragma once

#include "engine/Ptr.h"
#include "ui/PopupWindowBase.h"

namespace CoreManager::Character {
struct UserCharacterModel;
}
namespace Gui {
class PvpQualityInfoView;
}

namespace Gui::Barrack {

// Shows the bonuses from all arts that a character has mastered (the part barrack/QualityEffect).
class BarrackQualityEffectPopup : public PopupWindowBase {
    COMPONENT(BarrackQualityEffectPopup)
public:
    // The callback runs when the window has closed.
    void OpenArtsView(const Engine::Ptr<CoreManager::Character::UserCharacterModel>& character,
                      Callback callback = {});

private:
    Core::SeType CloseSound() const override { return Core::SeType::None; }

    Engine::Ref<PvpQualityInfoView> m_totals;
};

} // namespace Gui::Barrack
