#pragma once

#include "battle/session/BossBattleManager.h"
#include "engine/text/DateTime.h"
#include "ui/AssetPlace.h"
#include "ui/lists/ListViewBase.h"

#include <optional>

namespace Engine {
class Image;
class Label;
class Picture;
} // namespace Engine

namespace Gui {
class CommonCharacterIconHandler;
class PvpRankSelector;
class SimpleDeckView;
class UITabButtonController;
} // namespace Gui

namespace Gui::Quest {

// A player's row. Of others, one also sees whom they took along, and their whole deck.
class QuestBossRankingListItemHandler : public ScrollItemHandler {
    COMPONENT(QuestBossRankingListItemHandler)
public:
    using User = Engine::Ptr<CoreManager::BossBattle::BossBattleRankingUserModel>;

    void SetItemData(const User& model, bool isMe, Callback openDeck);

private:
    Engine::Ref<PvpRankSelector> m_rank;
    Engine::Ref<Engine::Label> m_pointText, m_nameText, m_levelText, m_winsText;
    Engine::Ref<Engine::Image> m_icon;
    Engine::Ref<Engine::SceneObject> m_enemyFrame, m_myFrame;
    std::vector<Engine::Ref<CommonCharacterIconHandler>> m_iconList;
    Engine::Ref<Engine::Button> m_openInfoButton;
    AssetPlace<Engine::Picture> m_face{*this};
};

// Who has fought a boss event's bosses best, and who stands around the player. Each list is asked for once.
class QuestBossRankingView : public ListViewBase<QuestBossRankingListItemHandler, Core::BaseBehaviour> {
    COMPONENT(QuestBossRankingView)
public:
    void OnCreated() override;
    void OpenRanking(int32_t areaId, bool isMyRankEnable); // whether the player has cleared anything there
    void Close();

protected:
    void OnUpdateItem(int32_t index, QuestBossRankingListItemHandler& item) override;

private:
    using BossBattleRankingType = CoreManager::BossBattle::BossBattleRankingType;
    using Users = CoreManager::BossBattle::BossBattleManager::RankingUsers;
    struct Ranking {
        Users Models;
        Engine::DateTime Date; // when it was asked for
    };

    void Choose(BossBattleRankingType type);
    void Show(BossBattleRankingType type);
    void OpenDeck(const std::string& userCd);

    Engine::Ref<UITabButtonController> m_tabController;
    Engine::Ref<Engine::Button> m_topRankingButton, m_myRankingButton;
    Engine::Ref<Engine::SceneObject> m_Message;
    Engine::Ref<Engine::Label> m_refreshTime;
    Engine::Ref<SimpleDeckView> m_deckView;

    std::map<std::pair<int32_t, BossBattleRankingType>, Ranking> m_rankings; // by area
    Users m_shown;
    int32_t m_areaId = 0;
    bool m_isMyRankEnable = false;
};

} // namespace Gui::Quest
