#include "features/growth/screens/BarrackEvolutionConfirmView.h"

#include "engine/draw/Label.h"
#include "engine/stage/SceneObject.h"
#include "engine/text/Format.h"
#include "engine/time/Timers.h"
#include "engine/widgets/Button.h"
#include "features/barrack/screens/BarrackContext.h"
#include "features/character/CharacterEvolutionType.h"
#include "features/character/records/CharacterMainMasterModel.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/character/widgets/CommonCharacterIconHandler.h"
#include "features/character/widgets/RankThumbnailHandler.h"
#include "features/growth/GrowthCost.h"
#include "framework/sound/SeType.h"
#include "texts/CharacterMessages.h"

namespace Gui::Barrack {

COMPONENT_TYPE(BarrackEvolutionConfirmView, Core::BaseBehaviour, FIELD("window", m_window),
               FIELD("icon", m_characterIcon), FIELD("title", m_title), FIELD("name", m_characterName),
               FIELD("nickname", m_nickname), FIELD("levelBefore", m_maxLevelBefore),
               FIELD("levelAfter", m_maxLevelAfter), FIELD("loyaltyBefore", m_maxLoyaltyBefore),
               FIELD("loyaltyAfter", m_maxLoyaltyAfter), FIELD("cost", m_costGold),
               FIELD("purse", m_mineGold), FIELD("before", m_rankBefore), FIELD("after", m_rankAfter),
               FIELD("cancel", m_cancelButton), FIELD("ok", m_confirmButton), FIELD("shade", m_maskButton));

namespace Texts = MessageConstants;
using CoreManager::Character::CharacterEvolutionType;
using CoreManager::Character::CharacterEvolutionTypeExtention;
using Engine::Format;

void BarrackEvolutionConfirmView::OnCreated() {
    // A campaign may end while the price is shown.
    Engine::Timers::EveryWhileActive(*this, /*seconds=*/1, [this](int64_t) { ShowCost(); });
}

void BarrackEvolutionConfirmView::OpenEvolotionPopup(const UserCharacter& character, Callback confirmed) {
    m_character = character;
    Host().SetActive(true);
    const auto& row = *character->MainMaster;
    const int32_t next = character->AwakeningCount + 1;
    const bool isPromotion = CharacterEvolutionTypeExtention::GetType(next) == CharacterEvolutionType::NORMAL;
    m_characterIcon->SetCharacterInfo(character->MainMaster, BarrackContext::AddUnloadList);
    m_title->SetText(Format(Texts::CharacterEvolutionConfirmMessage,
                            isPromotion ? Texts::CharacterLabel_Evolution : Texts::CharacterLabel_Awakening));
    m_nickname->SetText(row.Nickname);
    m_characterName->SetText(row.CharacterName);
    m_rankBefore->SetRank(character->AwakeningCount, character->MaxAwakeningCount());
    m_rankAfter->SetRank(next, character->MaxAwakeningCount());
    m_maxLevelBefore->SetText(Format("Lv {0}", character->MaxLevel()));
    m_maxLevelAfter->SetText(Format("Lv {0}", character->NextMaxLevel()));
    m_maxLoyaltyBefore->SetText(std::to_string(character->MaxLoyalty()));
    m_maxLoyaltyAfter->SetText(std::to_string(character->NextMaxLoyalty()));
    ShowCost();

    // The buttons only work once the window has opened.
    for (const auto& button : {m_cancelButton, m_confirmButton, m_maskButton}) button->Clicked.RemoveAll();
    OpenPopupWindow(*m_window, [this, confirmed = std::move(confirmed)] {
        for (const auto& button : {m_cancelButton, m_maskButton})
            Listen(button, Core::SeType::Cancel, [this] { Close(); });
        Listen(m_confirmButton, confirmed);
    });
}

void BarrackEvolutionConfirmView::ShowCost() {
    m_costGold->SetText(GrowthCost::OfAwakening(*m_character).ToString());
    m_mineGold->SetText(GrowthCost::OwnedGoldToString());
}

void BarrackEvolutionConfirmView::Close() {
    for (const auto& button : {m_cancelButton, m_confirmButton, m_maskButton}) button->Clicked.RemoveAll();
    ClosePopupWindow(*m_window, [this] { Host().SetActive(false); });
}

} // namespace Gui::Barrack
