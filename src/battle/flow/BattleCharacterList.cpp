#include "battle/flow/BattleCharacterList.h"

namespace Gui::Battle {

BattleCharacterConst::BattleCharacterConst(Node armiesParent, Node armiesSubParent, Node enemiesParent,
                                           Engine::Ptr<WaveController> waveController)
    : MainArmiesParent(armiesParent), SupArmiesParent(armiesSubParent), EnemiesParent(enemiesParent),
      WaveControl(std::move(waveController)) {}
BattleCharacterConst::~BattleCharacterConst() = default;

BattleCharacterList::CharacterRefs BattleCharacterList::GetMainAliveArmies() const {
    return {};
}
BattleCharacterList::CharacterRefs BattleCharacterList::GetSupAliveArmies() const {
    return {};
}
BattleCharacterList::CharacterRefs BattleCharacterList::GetAliveEnemies() const {
    return {};
}
BattleCharacterList::CharacterRefs BattleCharacterList::GetWaveInAliveArmies() const {
    return {};
}
BattleCharacterList::CharacterRefs BattleCharacterList::GetWaveInAliveCharacters() const {
    return {};
}
BattleCharacterList::CharacterRefs BattleCharacterList::GetAllEnemies() const {
    return {};
}
bool BattleCharacterList::IsAliveWaveEnemies() const {
    return false;
}
bool BattleCharacterList::IsAliveAllArmies() const {
    return false;
}
void BattleCharacterList::DelSupAliveArmie(const CharacterBase&) {}
BattleCharacterListBase::Asset BattleCharacterListBase::GetResouceFromCache(LoadAssetType,
                                                                            std::string_view) const {
    return {};
}

} // namespace Gui::Battle
