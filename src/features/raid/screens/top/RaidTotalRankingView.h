#pragma once

#include "features/raid/RaidManager.h"
#include "features/raid/records/RaidUserModels.h"
#include "ui/AssetPlace.h"
#include "ui/lists/ListViewBase.h"

namespace Engine {
class Image;
class Label;
} // namespace Engine

namespace Gui {
class CommonCharacterIconHandler;
class PvpRankSelector;
} // namespace Gui

namespace Gui::RaidTop {

// A player's row. Of others, one also sees whom they took along, and their whole deck.
class RaidTotalRankingItem : public ScrollItemHandler {
    COMPONENT(RaidTotalRankingItem)
public:
    void OnCreated() override;
    void SetInfo(int32_t rank, const Engine::Ptr<RaidTotalRankingViewModel>& model);

private:
    void OnClickInfoButton();

    Engine::Ref<PvpRankSelector> rankSelector;
    Engine::Ref<Engine::Label> userName, totalPoint, userLevel;
    Engine::Ref<Engine::Image> leaderCharacterIcon;
    std::vector<Engine::Ref<CommonCharacterIconHandler>> deckIcons;
    Engine::Ref<Engine::Button> infoButton;
    Engine::Ref<Engine::SceneObject> deckParent, m_mine;
    Engine::Ptr<RaidTotalRankingViewModel> model;
    AssetPlace<Engine::Picture> m_face{*this};
};

// The players with the most damage points of the whole raid, over the full screen.
class RaidTotalRankingView : public ListViewBase<RaidTotalRankingItem> {
    COMPONENT(RaidTotalRankingView)
public:
    using Models = CoreManager::Raid::RaidManager::TotalRanking;

    void Open(const Models& rankings); // none: the server still counts
    void Reopen() { Open(Models(models)); }
    bool HasRankingData() const { return !models.empty(); }

protected:
    void OnUpdateItem(int32_t index, RaidTotalRankingItem& item) override;

private:
    Engine::Ref<Engine::SceneObject> aggregateText;
    Models models;
};

} // namespace Gui::RaidTop
