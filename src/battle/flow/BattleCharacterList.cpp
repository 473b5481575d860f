#include "battle/flow/BattleCharacterList.h"

namespace Gui::Battle {

BattleCharacterConst::BattleCharacterConst(Node armiesParent, Node armiesSubParent, Node enemiesParent,
                                           Engine::Ptr<WaveController> waveController)
    : MainArmiesParent(armiesParent), SupArmiesParent(armiesSubParent), EnemiesParent(enemiesParent),
      WaveControl(std::move(waveController)) {}
BattleCharacterConst::~BattleCharacterConst() = default;

BattleCharacterConst::Units BattleCharacterList::GetMainAliveArmies() const {
    return {};
}
BattleCharacterConst::Units BattleCharacterList::GetSupAliveArmies() const {
    return {};
}
BattleCharacterConst::Units BattleCharacterList::GetAliveEnemies() const {
    return {};
}
BattleCharacterConst::Units BattleCharacterList::GetWaveInAliveArmies() const {
    return {};
}
BattleCharacterConst::Units BattleCharacterList::GetWaveInAliveCharacters() const {
    return {};
}
BattleCharacterConst::Units BattleCharacterList::GetAllEnemies() const {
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
