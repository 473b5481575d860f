#include "features/growth/screens/BarrackSingleLevelupView.h"

#include "engine/draw/Label.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "features/barrack/screens/BarrackContext.h"
#include "features/barrack/widgets/BarrackCharacterImageHandler.h"
#include "features/character/CharacterManager.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/growth/screens/GrowthMotions.h"
#include "features/tips/widgets/TipsUtils.h"
#include "framework/DataManager.h"
#include "framework/DataTransferKeys.h"
#include "framework/EasySaveKeyConst.h"
#include "framework/LibraryManager.h"
#include "scenes/LoadingViewManager.h"
#include "ui/AlertPopupManager.h"
#include "ui/messages/CharacterMessages.h"
#include "ui/messages/CommonMessages.h"
#include "ui/sound/SoundManager.h"

namespace Gui::Barrack {

COMPONENT_TYPE(BarrackSingleLevelupView, SlidingPage, FIELD("card", m_characterCard), FIELD("total", m_total),
               FIELD("hp", m_hp), FIELD("attack", m_attack), FIELD("defense", m_defense),
               FIELD("level", m_level), FIELD("cost", m_costGold), FIELD("purse", m_mineGold),
               FIELD("plus", m_plusButton), FIELD("minus", m_minusButton), FIELD("levelup", m_levelupButton),
               FIELD("previous", m_leftArrow), FIELD("next", m_rightArrow), FIELD("help", m_helpButton));

namespace Texts = MessageConstants;
using Core::SeType;
using Core::Sound::SoundManager;
using CoreManager::Character::CharacterManager;

namespace {

constexpr char ParameterLabelFormat[] = "{0} <color=yellow>{1}(+{2})</color>";
constexpr char LevelLabelFormat[] = "<color=yellow>Lv</color> {0}/{1}";
constexpr int32_t Begin = 2, GrownStronger = 3; // what the barrack's keeper says
constexpr auto Help = CoreManager::Tips::TipsType::BARRACK_CHARACTER_FORTIFY_HELP;

void Say(int32_t words) {
    SoundManager::Instance()->PlayVoice(Core::VoiceType::Cast5, words);
}

} // namespace

void BarrackSingleLevelupView::OnCreated() {
    Listen(
        m_plusButton, [this] { OnClickPlus(); }, SeType::None);
    Listen(
        m_minusButton, [this] { OnClickMinus(); }, SeType::None);
    Listen(m_levelupButton, [this] { OnClickLevelup(); });
    Listen(
        m_leftArrow, [this] { OnClickArrow(-1); }, SeType::Swipe);
    Listen(
        m_rightArrow, [this] { OnClickArrow(1); }, SeType::Swipe);
    TipsUtils::ShowHelpButton(m_helpButton, Help);
}

void BarrackSingleLevelupView::OnStart() {
    TipsUtils::ShowFirstTips(Core::EasySaveKeyConst::ES_First_CharaLvUp);
}

void BarrackSingleLevelupView::OpenSingleLevelupWindow(const UserCharacter& character, Returned returned,
                                                       Neighbour neighbour) {
    m_returned = std::move(returned);
    m_neighbour = std::move(neighbour);
    for (const auto& arrow : {m_leftArrow, m_rightArrow})
        arrow->Host().SetActive(static_cast<bool>(m_neighbour));
    BarrackContext::SetHeaderInfo(Texts::CharacterHeader_SingleLvUp, [this] { CloseSingleLevelupWindow(); });
    SetCharacter(character);
    SlideIn();
}

void BarrackSingleLevelupView::CloseSingleLevelupWindow() {
    SlideOut([this] { m_returned(m_selectedUserCharacter); });
}

void BarrackSingleLevelupView::SetCharacter(const UserCharacter& character) {
    m_selectedUserCharacter = character;
    m_beforeParams = BarrackLimitupViewParams(*character);
    m_levelupCount = 0;
    m_characterCard->SetCharacterInfo(character);
    PreviewParameters();
    SetCost();
    SetButtons(false);
}

void BarrackSingleLevelupView::OnClickArrow(int32_t step) {
    SetCharacter(m_neighbour(m_selectedUserCharacter, step));
    SlideIn();
}

// Choosing

bool BarrackSingleLevelupView::IsOverMaxLevel() const {
    return m_selectedUserCharacter->MaxLevel() - m_selectedUserCharacter->Level < m_levelupCount;
}

void BarrackSingleLevelupView::OnClickPlus() {
    ++m_levelupCount;
    if (IsOverMaxLevel()) {
        --m_levelupCount;
        m_plusButton->SetInteractable(false);
        return AlertPopupManager::Tell(Texts::CharacterMaxLevelMessage);
    }
    SetCost();
    SetButtons(true);
    PreviewParameters();
    SoundManager::Instance()->PlaySe(SeType::MenuSelect);
}

void BarrackSingleLevelupView::OnClickMinus() {
    if (m_levelupCount == 0) return;
    --m_levelupCount;
    SetCost();
    SetButtons(false);
    PreviewParameters();
    SoundManager::Instance()->PlaySe(SeType::MenuSelect);
}

void BarrackSingleLevelupView::PreviewParameters() {
    const auto& character = *m_selectedUserCharacter;
    const auto grown = [this](int32_t now, int32_t increase) { return now + m_levelupCount * increase; };
    const int32_t hp = grown(character.Hp(), character.GetIncreaseHpToLevelup());
    const int32_t attack = grown(character.Atk(), character.GetIncreaseAttackToLevelup());
    const int32_t defense = grown(character.Def(), character.GetIncreaseDefenseToLevelup());
    const int32_t speed = grown(character.Spd(), character.GetIncreaseSpeedToLevelup());
    const int32_t total = character.CalculationTotalWithEffect(hp, attack, defense, speed);
    const auto show = [](const Engine::Ref<Engine::Label>& label, int32_t now, int32_t then) {
        label->SetText(Engine::Format(ParameterLabelFormat, now, then, then - now));
    };
    show(m_total, character.Total(), total);
    show(m_hp, character.Hp(), hp);
    show(m_attack, character.Atk(), attack);
    show(m_defense, character.Def(), defense);
    m_level->SetText(
        Engine::Format(LevelLabelFormat, character.Level + m_levelupCount, character.MaxLevel()));
}

void BarrackSingleLevelupView::SetCost() {
    m_totalCost = GrowthCost::OfLevels(*m_selectedUserCharacter, m_levelupCount);
    m_costGold->SetText(m_totalCost.ToString());
    m_mineGold->SetText(GrowthCost::PurseToString());
}

void BarrackSingleLevelupView::SetButtons(bool tells) {
    const bool isAffordable = m_totalCost.IsAffordable();
    m_plusButton->SetInteractable(isAffordable);
    m_levelupButton->SetInteractable(isAffordable && m_levelupCount > 0);
    if (isAffordable) m_minusButton->SetInteractable(m_levelupCount > 0);
    if (!isAffordable && tells) AlertPopupManager::Tell(Texts::NotEnoughGoldMessage);
}

// Growing

void BarrackSingleLevelupView::OnClickLevelup() {
    AlertPopupManager::Instance()->OpenAlertPopup(PopupType::TwoButton, Texts::CharacterSingleLevelupMessage,
                                                  "", Texts::Button_Yes, WhileHere([this] { Levelup(); }),
                                                  Texts::Button_No);
}

void BarrackSingleLevelupView::Levelup() {
    const char* refusal = IsOverMaxLevel()              ? Texts::CharacterMaxLevelMessage
                          : !m_totalCost.IsAffordable() ? Texts::NotEnoughGoldMessage
                                                        : nullptr;
    if (refusal) {
        m_levelupButton->SetInteractable(false);
        return AlertPopupManager::Tell(refusal);
    }
    Say(Begin);
    Core::DataManager::Instance().SetData(Core::DataTransferKeys::RegistKeyForMissionCheck, true);
    LoadingViewManager::Instance()->ActiveLoadingWindow(LoadingWindowType::ApiRequestLoading);
    Core::Library<CharacterManager>()->Fortify(m_selectedUserCharacter->ObjectCd, m_levelupCount,
                                               WhileHere([this] { LevelupFinished(); }));
}

void BarrackSingleLevelupView::LevelupFinished() {
    const BarrackLimitupViewParams before = m_beforeParams;
    if (const auto grown =
            Core::Library<CharacterManager>()->GetUserCharacter(m_selectedUserCharacter->ObjectCd))
        SetCharacter(grown);
    if (m_beforeParams.Level <= before.Level) return LoadingViewManager::Instance()->CloseLoadingWindow();
    GrowthMotions::OpenLevelup(*this, *m_selectedUserCharacter, before, m_beforeParams,
                               [] { Say(GrownStronger); });
}

} // namespace Gui::Barrack
