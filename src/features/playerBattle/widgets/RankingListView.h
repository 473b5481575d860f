#pragma once

#include "ui/AssetSlot.h"
#include "ui/lists/EndlessList.h"

namespace CoreManager::Character {
struct CharacterMainMasterModel;
}
namespace Engine {
class Image;
class Label;
class Picture;
} // namespace Engine

namespace Gui {

class CommonCharacterIconHandler;
class PvpRankSelector;

// A player's entry in a ranking.
struct RankingRow {
    std::string UserCd, UserName;
    int32_t Rank = -1; // not placed
    int32_t Level{};
    const char* LevelFormat = "Lv {0}";
    int32_t LeaderCharacterId{};
    std::string Points;     // formatted for display
    std::string Detail;     // a second value, such as wins; empty: none
    std::string NextPoints; // points needed for the next reward; empty: not shown
    int32_t RankType{};     // only in ranked contests; shown as a picture
    std::vector<Engine::Ptr<const CoreManager::Character::CharacterMainMasterModel>> Party;
};

struct RankingActions {
    AssetSlotBase::UnloadListAction AddUnloadList;
    std::function<void(const RankingRow& row)> OpenDeck; // of another player; null: not available
};

// A player's row (the part ranking/Row). For other players, it also shows the party and a deck button.
class RankingListItem : public ScrollItemHandler {
    COMPONENT(RankingListItem)
public:
    void SetItemData(const RankingRow& row, const RankingActions& actions);

private:
    void SetParty(const RankingRow& row, const RankingActions& actions);

    Engine::Ref<PvpRankSelector> m_rank;
    Engine::Ref<Engine::Label> m_nameText, m_levelText, m_pointText, m_detailText, m_nextPointText;
    Engine::Ref<Engine::Image> m_icon, m_rankIcon;
    Engine::Ref<Engine::SceneObject> m_enemyFrame, m_myFrame;
    std::vector<Engine::Ref<CommonCharacterIconHandler>> m_iconList;
    Engine::Ref<Engine::Button> m_openInfoButton;
    AssetSlot<Engine::Picture> m_face{*this}, m_rankPicture{*this};
};

// A list of players by rank, which may hold thousands (the part ranking/List).
class RankingListView : public Core::BaseBehaviour {
    COMPONENT(RankingListView)
public:
    void Initialize(RankingActions actions) { m_actions = std::move(actions); }
    void Show(std::vector<RankingRow> rows, bool scrollsToPlayer); // starts at the top or at the player's row

private:
    Engine::Ref<EndlessList> m_list;
    Engine::Ref<Engine::SceneObject> m_empty;
    std::vector<RankingRow> m_rows;
    RankingActions m_actions;
};

} // namespace Gui
