#pragma once

#include "features/character/records/ReinforcementUserCharacterModel.h"

namespace CoreManager::Deck {
struct UserDeckModel;
}

namespace CoreManager::PlayerBattle {

// A player's entry in a contest, as stored by the server: the points and results, and the deck with its
// equipment, skills and facilities. Opponents are such entries, too.
struct PlayerBattleUserModel {
    template <class Record> using List = std::vector<Engine::Ptr<Record>>;

    int32_t MasterId{}; // the contest's area
    std::string UserCd;
    std::string DisplayId;
    std::string UserName;
    int32_t Level{};
    int32_t TotalPoint{};
    int32_t Stage{};
    int32_t PlayCount{};
    int32_t WinCount{};
    int32_t LoseCount{};
    int32_t ConsecutiveWinCount{};
    int32_t MaxConsecutiveWinCount{};
    std::string LastModified;
    int32_t LeaderCharacterId{};
    List<Character::PlayerBattleUserCharacterModel> Characters; // one for each row of Decks, in its order
    List<Equipment::UserEquipmentModel> Equipments;
    List<Character::UserProficiencyModel> Proficiencies;
    List<Character::UserEquipSkillModel> EquipSkills;
    List<Town::UserFacilityModel> Facilities;
    List<Deck::UserDeckModel> Decks;
    std::string DeckUpdateDate;
    int32_t LastRank{}; // the place in the last finished ranking; below 1 for none
    int32_t IsRewardReceivable{};
    int32_t IsRewardReceived{};
    std::string RewardReceivedDate;
    std::string RegisterDate;
    int32_t TemporaryRanking{};
    int32_t RewardRankUpPoint{};
    int32_t PreviousRankPoint{};
    int32_t HighestAchieveRank{};
    int32_t RankType{}; // only in ranked contests
    int32_t PreviousRankPointByRankType{};

    bool IsExistLastRank() const { return LastRank >= 1 && IsRewardReceivable == 1; }
    int32_t Ranking() const { return IsExistLastRank() ? LastRank : TemporaryRanking; }
    int32_t DiffRankUpPoint() const { return std::max(RewardRankUpPoint - TotalPoint, 0); }

    static const Engine::RecordType Type;
};

} // namespace CoreManager::PlayerBattle
