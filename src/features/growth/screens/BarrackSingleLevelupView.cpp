#include "features/growth/screens/BarrackSingleLevelupView.h"

#include "engine/draw/Label.h"
#include "engine/text/Format.h"
#include "engine/time/Timers.h"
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
#include "framework/sound/SeType.h"
#include "scenes/LoadingViewManager.h"
#include "texts/CharacterMessages.h"
#include "ui/AlertPopupManager.h"
#include "ui/buttons/CountPicker.h"

namespace Gui::Barrack {

COMPONENT_TYPE(BarrackSingleLevelupView, SlidingPage, FIELD("card", m_characterCard), FIELD("total", m_total),
               FIELD("hp", m_hp), FIELD("attack", m_attack), FIELD("defense", m_defense),
               FIELD("level", m_level), FIELD("cost", m_costGold), FIELD("purse", m_mineGold),
               FIELD("levelup", m_levelupButton), FIELD("previous", m_leftArrow), FIELD("next", m_rightArrow),
               FIELD("help", m_helpButton));

namespace Texts = MessageConstants;
using Core::SeType;
using CoreManager::Character::CharacterManager;

namespace {

constexpr char ParameterLabelFormat[] = "{0} <color=yellow>{1}(+{2})</color>";
constexpr char LevelLabelFormat[] = "<color=yellow>Lv</color> {0}/";

} // namespace

void BarrackSingleLevelupView::OnCreated() {
    m_level->Changed.Add(this, [this](int32_t) {
        ShowChoice();
        if (m_totalCost.IsAffordable()) return;
        m_level->DisablePlus();
        AlertPopupManager::Show(Texts::NotEnoughGoldMessage);
    });
    const auto allowUpToCap = [this](int32_t level) {
        const bool isAllowed = level <= m_selectedUserCharacter->MaxLevel();
        if (!isAllowed) AlertPopupManager::Show(Texts::CharacterMaxLevelMessage);
        return isAllowed;
    };
    m_level->SetCheck(allowUpToCap, /*hasRefusalSound=*/false);
    Listen(m_levelupButton, [this] { OnClickLevelup(); });
    Listen(m_leftArrow, SeType::Swipe, [this] { OnClickArrow(-1); });
    Listen(m_rightArrow, SeType::Swipe, [this] { OnClickArrow(1); });
    TipsUtils::ShowHelpButton(m_helpButton, CoreManager::Tips::TipsType::BARRACK_CHARACTER_FORTIFY_HELP);
    // A campaign may end while the price is shown.
    Engine::Timers::EveryWhileActive(*this, /*seconds=*/1, [this](int64_t) { ShowPrice(); });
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
    m_characterCard->SetCharacterInfo(character);
    m_level->SetFormat(LevelLabelFormat + std::to_string(character->MaxLevel()));
    m_level->SetRange(character->Level, character->MaxLevel() + 1); // one more is refused with a message
    ShowChoice();
}

void BarrackSingleLevelupView::OnClickArrow(int32_t step) {
    SetCharacter(m_neighbour(m_selectedUserCharacter, step));
}

// Choosing

int32_t BarrackSingleLevelupView::LevelupCount() const {
    return m_level->Count() - m_selectedUserCharacter->Level;
}

void BarrackSingleLevelupView::ShowChoice() {
    PreviewParameters();
    ShowPrice();
}

void BarrackSingleLevelupView::ShowPrice() {
    m_totalCost = GrowthCost::OfLevels(*m_selectedUserCharacter, LevelupCount());
    m_costGold->SetText(m_totalCost.ToString());
    m_mineGold->SetText(GrowthCost::OwnedGoldToString());
    m_levelupButton->SetInteractable(LevelupCount() > 0 && m_totalCost.IsAffordable());
}

void BarrackSingleLevelupView::PreviewParameters() {
    const auto& character = *m_selectedUserCharacter;
    const int32_t levels = LevelupCount();
    const int32_t hp = character.Hp() + levels * character.GetIncreaseHpToLevelup();
    const int32_t attack = character.Atk() + levels * character.GetIncreaseAttackToLevelup();
    const int32_t defense = character.Def() + levels * character.GetIncreaseDefenseToLevelup();
    const int32_t speed = character.Spd() + levels * character.GetIncreaseSpeedToLevelup();
    const int32_t total = character.CalculationTotalWithEffect(hp, attack, defense, speed);

    const auto show = [](const Engine::Ref<Engine::Label>& label, int32_t before, int32_t after) {
        label->SetText(Engine::Format(ParameterLabelFormat, before, after, after - before));
    };
    show(m_total, character.Total(), total);
    show(m_hp, character.Hp(), hp);
    show(m_attack, character.Atk(), attack);
    show(m_defense, character.Def(), defense);
}

// Levelling up

void BarrackSingleLevelupView::OnClickLevelup() {
    AlertPopupManager::Ask(Texts::CharacterSingleLevelupMessage, {.Then = IfAlive([this] { Levelup(); })});
}

void BarrackSingleLevelupView::Levelup() {
    if (!m_totalCost.IsAffordable()) { // the price may have risen meanwhile
        m_levelupButton->SetInteractable(false);
        return AlertPopupManager::Show(Texts::NotEnoughGoldMessage);
    }
    BarrackContext::Say(KeeperVoiceLine::LevelupBegins);
    // Makes the home screen update the missions.
    Core::DataManager::Instance().SetData(Core::DataTransferKeys::RegistKeyForMissionCheck, true);
    LoadingViewManager::Instance()->ActiveLoadingWindow(LoadingWindowType::ApiRequestLoading);
    Core::Library<CharacterManager>()->Fortify(m_selectedUserCharacter->ObjectCd, LevelupCount(),
                                               IfAlive([this] { LevelupFinished(); }));
}

void BarrackSingleLevelupView::LevelupFinished() {
    const BarrackLimitupViewParams before = m_beforeParams;
    if (const auto grown =
            Core::Library<CharacterManager>()->GetUserCharacter(m_selectedUserCharacter->ObjectCd))
        SetCharacter(grown); // also updates m_beforeParams
    const BarrackLimitupViewParams& after = m_beforeParams;
    if (after.Level <= before.Level) return LoadingViewManager::Instance()->CloseLoadingWindow();
    GrowthMotions::OpenLevelup(*this, *m_selectedUserCharacter, before, after,
                               [] { BarrackContext::Say(KeeperVoiceLine::GrownStronger); });
}

} // namespace Gui::Barrack
