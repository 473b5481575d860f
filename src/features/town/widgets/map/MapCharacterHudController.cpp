#include "features/town/widgets/map/MapCharacterHudController.h"

#include "bundles/AssetBundleNameConst.h"
#include "engine/Random.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/particles/Particles.h"
#include "engine/stage/Contacts.h"
#include "engine/widgets/Button.h"
#include "features/town/widgets/map/MapCharacterController.h"
#include "features/town/widgets/map/TownMap.h"
#include "framework/sound/SeType.h"
#include "framework/sound/SoundManager.h"

namespace Gui::Town {

using Core::SeType;
using Core::Sound::SoundManager;

COMPONENT_TYPE(MapCharacterHudController, Core::BaseBehaviour, FIELD("buttons", m_buttonParent),
               FIELD("heart", m_heartCollect), FIELD("item", m_itemCollect),
               FIELD("suggestion", m_suggestion), FIELD("heartEffect", m_hartEffect), OPERATION(SelectUnit),
               OPERATION(CollectItemByDrag));

void MapCharacterHudController::OnCreated() {
    m_heartCollect->Clicked.Add(this, [this] { OnClickCollectHeart(); });
    m_itemCollect->Clicked.Add(this, [this] { OnClickCollectItem(); });
    m_suggestion->Clicked.Add(this, [this] { OnClickSuggestion(); });
}

Engine::Ref<Engine::Button> MapCharacterHudController::ButtonOf(ActionType type) const {
    switch (type) {
    case ActionType::FEALTY_UP_SELF:
        return m_heartCollect;
    case ActionType::PROPOSAL_FRIEND_GREET_RECEIVE:
        return m_itemCollect;
    case ActionType::PROPOSAL_BUILD:
    case ActionType::PROPOSAL_SKILL:
    case ActionType::PROPOSAL_EQUIPMENT:
        return m_suggestion;
    default:
        return {};
    }
}

void MapCharacterHudController::OpenHud(Engine::Ref<MapCharacterController> character) {
    m_characterController = character;
    m_hudType = character->GetUnit()->ActionType();
    const Engine::Ref<Engine::Button> button = ButtonOf(m_hudType);
    if (!button) return;

    const char* pictureName = AssetBundleNameConst::AssetName_MapUnitHud_Suggestion;
    if (button == m_heartCollect)
        pictureName = AssetBundleNameConst::AssetName_MapUnitHud_Heart;
    else if (button == m_itemCollect)
        pictureName = AssetBundleNameConst::AssetName_MapUnitHud_Item;
    m_picture.ShowFrom(AssetBundleNameConst::BundleName_MapUnitHud, pictureName, /*addUnloadList=*/{},
                       [button](const Engine::Ptr<Engine::Picture>& picture) {
                           button->Host().GetComponent<Engine::SpriteRenderer>()->SetSprite(picture);
                       });
    button->Host().SetActive(true);
    m_buttonParent->SetLocalScale(0);
    m_tween.Kill();
    m_tween = Engine::Tweens::Scale(*m_buttonParent, 1, 0.5f)
                  .SetDelay(Engine::Random::Float(0.3f, 1.0f)) // bubbles shouldn't all pop up at once
                  .SetEase(Engine::Ease::OutBounce)
                  .OnComplete([this] { SetOpened(true); });
}

void MapCharacterHudController::CloseHud() {
    SetOpened(false);
    m_tween.Kill();
    m_tween =
        Engine::Tweens::Scale(*m_buttonParent, 0, 0.5f).SetEase(Engine::Ease::OutBounce).OnComplete([this] {
            const auto button = ButtonOf(m_hudType);
            m_hudType = ActionType::NONE;
            if (button) button->Host().SetActive(false);
        });
}

void MapCharacterHudController::SetOpened(bool isOpened) {
    m_isHudOpened = isOpened;
    Host().GetComponent<Engine::ContactArea>()->SetEnabled(isOpened);
}

void MapCharacterHudController::SelectUnit() {
    m_characterController->SelectUnit();
}
void MapCharacterHudController::CollectItemByDrag() {
    m_characterController->CollectItemByDrag();
}

void MapCharacterHudController::ShowHeartEffect() {
    m_hartEffect->Play();
}

// Enlarges the bubble when zoomed out, so that it can still be tapped.
void MapCharacterHudController::OnLateUpdate() {
    if (m_hudType == ActionType::NONE) return;
    constexpr float ReadableZoom = 10; // up to this one, the bubble keeps its size
    const float zoom = TownMap::Of(*this).mapCameraTouchController->GetCamZoom();
    Host().SetLocalScale(std::max(1.0f, zoom / ReadableZoom));
}

void MapCharacterHudController::Press() {
    const auto button = ButtonOf(m_hudType);
    if (!button) return;
    // The tutorial explains the bubble first.
    if (const auto& interrupt = TownMap::Of(*this).mapCharacterManager->ButtonInterrupt)
        return interrupt(m_hudType, IfAlive([button] { button->Press(); }));
    button->Press();
}

void MapCharacterHudController::OnClickCollectHeart() {
    const TownMap& map = TownMap::Of(*this);
    if (!m_isHudOpened || map.mapItemCollectView->isConnecting()) return;
    SoundManager::Instance()->PlaySe(SeType::Hello);
    ShowHeartEffect();
    map.mapItemCollectView->RegistUnitCd(m_characterController->GetUnit()->CharacterCd,
                                         [this] { CloseHud(); });
    map.mapItemCollectView->CollectStart();
}

// A gift is only added to the batch. It is sent together with the next heart, or dropped if the player drags
// the map first.
void MapCharacterHudController::OnClickCollectItem() {
    const TownMap& map = TownMap::Of(*this);
    if (!m_isHudOpened || map.mapItemCollectView->isConnecting()) return;
    SoundManager::Instance()->PlaySe(SeType::GetBlessing);
    map.mapItemCollectView->ResetCollectTargets();
    const auto& unit = *m_characterController->GetUnit();
    map.mapItemCollectView->RegistUnitCd(unit.FriendCd.empty() ? unit.CharacterCd : unit.FriendCd,
                                         [this] { CloseHud(); });
}

void MapCharacterHudController::OnClickSuggestion() {
    const TownMap& map = TownMap::Of(*this);
    if (!m_isHudOpened || map.mapItemCollectView->isConnecting() || !m_characterController->IsOwn()) return;
    SoundManager::Instance()->PlaySe(SeType::SuggestionLight);
    m_characterController->BackupParamter();
    CloseHud();
    const auto showResult = [character = m_characterController, &screen = map.Screen()](const auto& result) {
        if (character)
            character->Proposal(result);
        else // the character has been removed meanwhile
            screen.SetAllTapEvent(true);
    };
    map.mapItemCollectView->Proposal(*m_characterController->GetUnit(), showResult);
}

} // namespace Gui::Town
