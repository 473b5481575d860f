#include "battle/result/CharaOneLevelPopUpView.h"

#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/text/Format.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/character/widgets/CommonCharacterIconHandler.h"
#include "features/dungeon/records/DungeonRecords.h"

#include <algorithm>

namespace Gui::Battle {

COMPONENT_TYPE(CharaExpModel, Core::BaseBehaviour, FIELD("icon", m_icon), FIELD("exp", m_exp),
               FIELD("gained", m_gained), FIELD("before", m_before), FIELD("arrow", m_arrow),
               FIELD("after", m_after), FIELD("levelUp", m_levelUp), FIELD("skill", m_skill),
               FIELD("equipment", m_equipment), FIELD("proficiency", m_proficiency),
               FIELD("mastery", m_mastery));
COMPONENT_TYPE(CharaOneLevelPopUpView, ResultPopup, FIELD("rows", m_rows));
COMPONENT_TYPE(DungeonCharacterPopupView, CharaOneLevelPopUpView);
COMPONENT_TYPE(CharaOneUpExpPopUpView, ResultPopup, FIELD("icons", m_icons));

void CharaExpModel::Show(const UserCharacterModel& before, const UserCharacterModel& after) {
    const bool hasRisen = before.Level < after.Level;
    m_icon->SetCharacterInfo(after.MainMaster);
    m_before->SetText(std::to_string(before.Level));
    m_after->SetText(std::to_string(after.Level));
    m_after->Host().SetActive(hasRisen);
    m_arrow->SetActive(hasRisen);
    m_exp->SetFill(BattleUserAnimation::Level::Of(before).Amount);
    m_gained->SetText(after.Exp > before.Exp ? Engine::Format("+{0}", after.Exp - before.Exp) : "");
}

void CharaExpModel::ShowGains(const UserCharacterModel& before, const UserCharacterModel& after,
                              const CoreManager::Battle::BattleResultModel& result) {
    StartRoutine(BattleUserAnimation::PlayExpUpAnimation(m_exp, BattleUserAnimation::Level::Of(before),
                                                         BattleUserAnimation::Level::Of(after)));
    // The lines for growth and, below them, those for arts are shown at the same time.
    for (auto& lines :
         BattleCharaAnimation::GainsOf(before, after, result.BeforeProficiencies, result.AfterProficiencies,
                                       {m_levelUp, m_skill, m_equipment, m_proficiency, m_mastery}))
        StartRoutine(BattleCharaAnimation::StartListCharaAnimation(std::move(lines)));
}

void CharaExpModel::ShowHpGauge(float rate) {
    m_icon->SetHpGauge(rate, /*isShown=*/true);
    m_icon->SetMaskDefeatMember(rate <= 0);
}

void CharaOneLevelPopUpView::ShowRows(const CoreManager::Battle::BattleResultModel& result) {
    const size_t characters = std::min(result.BeforeCharacters.size(), result.AfterCharacters.size());
    for (size_t i = 0; i < m_rows.size(); ++i) {
        m_rows[i]->Host().SetActive(i < characters);
        if (i < characters) m_rows[i]->Show(*result.BeforeCharacters[i], *result.AfterCharacters[i]);
    }
}

void CharaOneLevelPopUpView::OnViewShow(const CoreManager::Battle::BattleResultModel& result,
                                        const std::string& titleName) {
    ShowRows(result);
    Open(titleName, [this, result] {
        for (size_t i = 0; i < m_rows.size() && i < result.AfterCharacters.size(); ++i)
            m_rows[i]->ShowGains(*result.BeforeCharacters[i], *result.AfterCharacters[i], result);
    });
}

void DungeonCharacterPopupView::OnViewShow(
    const CoreManager::BattleContents::DungeonBattleResultModel& result) {
    ShowRows(result);
    if (const auto& dungeon = result.AfterDungeonData; dungeon && dungeon->UserDungeon) {
        const auto& wounded = dungeon->UserDungeon->DungeonCharacters; // all others have full HP
        for (size_t i = 0; i < m_rows.size() && i < result.AfterCharacters.size(); ++i) {
            const auto found =
                std::ranges::find(wounded, result.AfterCharacters[i]->MasterId,
                                  [](const auto& character) { return character->CharacterId; });
            constexpr int32_t AsFraction = 0; // times 10 to the power of 0
            m_rows[i]->ShowHpGauge(found == wounded.end() ? 1 : (*found)->GetHpGauge(AsFraction));
        }
    }
    Open(/*title=*/{});
}

void CharaOneUpExpPopUpView::OnViewShow(const CoreManager::Battle::BattleResultModel& result,
                                        const std::string& titleName) {
    const auto& characters = result.AfterCharacters;
    for (size_t i = 0; i < m_icons.size(); ++i) {
        m_icons[i]->Host().SetActive(i < characters.size());
        if (i < characters.size()) m_icons[i]->SetCharacterInfo(characters[i]->MainMaster);
    }
    Open(titleName);
}

} // namespace Gui::Battle
