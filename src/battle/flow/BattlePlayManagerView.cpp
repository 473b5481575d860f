#include "battle/flow/BattlePlayManagerView.h"

namespace Gui::Battle {

void BattlePlayManagerView::BattleSkillCharaHiden(CharacterBase&) {}
void BattlePlayManagerView::BattleSkillCharaPosition(CharacterBase&) {}
void BattlePlayManagerView::BattleSkillMainCharaAnimaStart(CharacterBase&) {}
void BattlePlayManagerView::BattleSkillCharaResetPosition(CharacterBase&) {}
void BattlePlayManagerView::BattleSkillCharaResetHiden(CharacterBase&) {}
void BattlePlayManagerView::BattleSpSkillCharaCheck() {}

} // namespace Gui::Battle
