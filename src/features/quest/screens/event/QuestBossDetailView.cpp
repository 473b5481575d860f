#include "features/quest/screens/event/QuestBossDetailView.h"

#include "battle/session/BossBattleManager.h"
#include "engine/draw/Label.h"
#include "features/character/records/CharacterMainMasterModel.h"
#include "features/enemy/EnemyManager.h"
#include "features/quest/QuestBattleFieldTypeExtention.h"
#include "features/quest/screens/QuestContext.h"
#include "features/quest/widgets/DamageRate.h"
#include "features/quest/widgets/StageRewardItemHandler.h"
#include "framework/LibraryManager.h"
#include "framework/StringReplaceUtils.h"
#include "ui/HyphenationJpnUtils.h"

#include <cmath>

namespace Gui::Quest {

COMPONENT_TYPE(QuestBossDetailView, PopupWindowBase, FIELD("name", bossName), FIELD("hp", bossHp),
               FIELD("damage", givenDamage), FIELD("played", challengedCount),
               FIELD("attributes", attributes), FIELD("battleTypes", potentials),
               FIELD("description", m_textDescription), FIELD("field", m_textFieldEffect),
               FIELD("rewards", m_rewards));

void QuestBossDetailView::Open(const CoreManager::Quest::UserQuestModel& userQuest) {
    const CoreManager::Quest::QuestDataModel& row = *userQuest.Mst_QuestData;
    const int32_t bossId = row.RecommendCharacterId;
    const auto boss = Core::Library<CoreManager::Enemy::EnemyManager>()->GetEnemyBy(bossId);
    const auto bosses = Core::Library<CoreManager::BossBattle::BossBattleManager>();
    const auto status = bosses->GetBossBattleData(row.AreaId);
    const float hpGauge = status ? status->GetHpGauge(row.QuestId, row.Wave, bossId) : 1;
    const int32_t fullHp = boss ? boss->MinHp : 0;
    bossName->SetText(row.QuestName);
    bossHp->SetText(std::to_string(fullHp));
    givenDamage->SetText(std::to_string(std::lround(static_cast<float>(fullHp) * (1 - hpGauge))));
    challengedCount->SetText(std::to_string(userQuest.PlayCount));

    const auto ratesByAttribute = bosses->GetBossBattleAttributeValues(bossId);
    for (size_t i = 0; i < attributes.size(); ++i) ShowDamageRate(*attributes[i], ratesByAttribute.at(i));
    const auto ratesByBattleType = bosses->GetBossBattleUnitTypeValues(bossId);
    for (size_t i = 0; i < potentials.size(); ++i) ShowDamageRate(*potentials[i], ratesByBattleType.at(i));

    m_textDescription->SetText(HyphenationJpnUtils::GetText(
        Core::StringReplaceUtils::ReplaceCRLFtoLF(row.Description), *m_textDescription));
    m_textFieldEffect->SetText(
        CoreManager::Quest::QuestBattleFieldTypeExtention::ToString(row.AdvantageBattleFieldType));
    QuestContext::ShowRewards(m_rewards, row);
    PopupWindowBase::Open();
}

} // namespace Gui::Quest
