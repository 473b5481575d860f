#include "features/barrack/screens/BarrackSellView.h"

#include "engine/draw/Label.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "features/barrack/screens/BarrackContext.h"
#include "features/barrack/screens/BarrackView.h"
#include "features/barrack/screens/SellCheckUtils.h"
#include "features/character/CharacterManager.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/character/widgets/BaseCharacterInfoView.h"
#include "features/character/widgets/CharacterGrid.h"
#include "framework/LibraryManager.h"
#include "framework/sound/SeType.h"
#include "framework/sound/SoundManager.h"
#include "player/UserManager.h"
#include "scenes/LoadingViewManager.h"
#include "texts/CharacterMessages.h"
#include "texts/CommonMessages.h"
#include "texts/EquipmentMessages.h"
#include "ui/AlertPopupManager.h"
#include "ui/GoldLabels.h"

namespace Gui::Barrack {

COMPONENT_TYPE(BarrackSellView, SlidingPage, FIELD("characters", m_characters),
               FIELD("info", m_characterInfoView), FIELD("gold", m_sellGold), FIELD("goldAfter", m_mineGold),
               FIELD("reset", m_resetSelectButton), FIELD("release", m_sellButton));

using CoreManager::Character::CharacterManager;
using enum SellCheckUtils::SellCheckResult;

namespace {

const CoreManager::User::UserInfoModel& Owner() {
    return *CoreManager::User::Player().UserInfo;
}

} // namespace

void BarrackSellView::OnCreated() {
    CharacterGridActions actions;
    actions.AddUnloadList = BarrackContext::AddUnloadList;
    actions.Tapped = [this](const UserCharacter& character) { OnClickCharIcon(character); };
    actions.Mark = [this](const UserCharacter& character, CommonCharacterIconHandler& icon) {
        Mark(character, icon);
    };
    actions.Changed = [this] {
        ListChanged();
        if (m_selectedCharacterData.empty()) ResetSellInfo();
    };
    m_characters->Initialize(std::move(actions), m_characterInfoView->Host().Parent());

    m_characterInfoView->LockChanged = [this] { ListChanged(); };
    Listen(m_resetSelectButton, [this] { ResetSellInfo(); });
    Listen(m_sellButton, [this] { OnClickSellCharacter(); });
}

void BarrackSellView::OpenSellView(Callback back) {
    m_back = std::move(back);
    Host().SetActive(true);
    BarrackContext::SetHeaderInfo(MessageConstants::CharacterHeader_Sell, [this] { SlideOut(m_back); });
    m_characters->Show();
    ResetSellInfo();
    SlideIn();
}

// Selection

void BarrackSellView::Mark(const UserCharacter& character, CommonCharacterIconHandler& icon) const {
    icon.SetMaskClear(false);
    switch (SellCheckUtils::CheckSellChara(*character)) {
    case OkSell:
        return icon.SetMaskSelected(IsSelectedCharacter(character));
    case NgProtect:
        return icon.SetMaskLock(true);
    case NgDeckMember:
        return icon.SetMaskDeckMemberYellow(true);
    case NgLeader:
        return icon.SetMaskLeader(true);
    case NgExpeditionMember:
        return icon.SetMaskExpedition(true);
    }
}

bool BarrackSellView::IsSelectedCharacter(const UserCharacter& character) const {
    return std::ranges::any_of(m_selectedCharacterData, [&character](const auto& selected) {
        return selected->ObjectCd == character->ObjectCd;
    });
}

void BarrackSellView::OnClickCharIcon(const UserCharacter& character) {
    if (SellCheckUtils::CheckSellChara(*character) != OkSell) return;
    Core::Sound::SoundManager::Instance()->PlaySe(Core::SeType::MenuSelect);
    m_selectedUserCharacter = character;
    if (IsSelectedCharacter(character))
        std::erase_if(m_selectedCharacterData,
                      [&](const auto& selected) { return selected->ObjectCd == character->ObjectCd; });
    else
        m_selectedCharacterData.push_back(character);
    ShowSelection();
}

void BarrackSellView::ResetSellInfo() {
    m_selectedCharacterData.clear();
    m_selectedUserCharacter = nullptr;
    ShowSelection();
}

void BarrackSellView::ListChanged() {
    std::vector<UserCharacter> stillThere;
    for (const UserCharacter& character : m_characters->Characters())
        if (IsSelectedCharacter(character) && SellCheckUtils::CheckSellChara(*character) == OkSell)
            stillThere.push_back(character);
    m_selectedCharacterData = std::move(stillThere);
    ShowSelection();
}

int32_t BarrackSellView::GetTotalSellGold() const {
    int32_t gold = 0;
    for (const UserCharacter& character : m_selectedCharacterData)
        gold += Core::Library<CharacterManager>()->GetCharacterSellGold(character->MainMaster->Rarity);
    return gold;
}

void BarrackSellView::ShowSelection() {
    m_characters->Refresh();
    const int32_t gold = GetTotalSellGold();
    m_sellGold->Host().SetActive(static_cast<bool>(m_selectedUserCharacter));
    m_sellGold->SetText(Engine::Format(MessageConstants::TotalSellGold, gold));
    m_mineGold->SetText(GoldLabels::OwnedGold(Owner().Gold + gold));
    for (const auto& button : {m_resetSelectButton, m_sellButton})
        button->SetInteractable(!m_selectedCharacterData.empty());
    if (m_selectedUserCharacter)
        m_characterInfoView->SetCharacterInfo(m_selectedUserCharacter, BarrackContext::AddUnloadList);
    else
        m_characterInfoView->SetNoInformation();
}

// Release

void BarrackSellView::OnClickSellCharacter() {
    if (Owner().IsOverflowGoldResource(GetTotalSellGold()))
        return AlertPopupManager::Show(MessageConstants::CheckSelectUnitByGoldResourceOver);
    const bool isAnyRare = std::ranges::any_of(m_selectedCharacterData, [](const auto& character) {
        return character->MainMaster->Rarity >= Core::Rarity::R4;
    });
    if (!isAnyRare) return Confirm();
    AlertPopupManager::Ask(MessageConstants::RareCharaSellConfirmMessage,
                           {.Then = IfAlive([this] { Confirm(); })});
}

void BarrackSellView::Confirm() {
    AlertPopupManager::Ask(Engine::Format(MessageConstants::CharaSellConfirmMessage, GetTotalSellGold()),
                           {.Then = IfAlive([this] { StartSell(); })});
}

void BarrackSellView::StartSell() {
    std::vector<std::string> codes;
    for (const UserCharacter& character : m_selectedCharacterData) codes.push_back(character->ObjectCd);
    LoadingViewManager::Instance()->ActiveLoadingWindow(LoadingWindowType::ApiRequestLoading);
    Core::Library<CharacterManager>()->Sale(
        codes, IfAlive([this, gold = GetTotalSellGold()] { OpenSellFinishMessage(gold); }));
}

void BarrackSellView::OpenSellFinishMessage(int32_t sellGold) {
    LoadingViewManager::Instance()->CloseLoadingWindow();
    AlertPopupManager::Show(Engine::Format(MessageConstants::CharaSellFinishMessage, sellGold, Owner().Gold),
                            {.Button = MessageConstants::Button_Confirm});
    m_characters->Show();
    ResetSellInfo();
}

} // namespace Gui::Barrack
