#pragma once

#include "engine/stage/SceneObject.h"
#include "features/playerBattle/records/PlayerBattleSummaryModel.h"
#include "framework/BaseBehaviour.h"
#include "ui/AssetSlot.h"

namespace Engine {
class Label;
}

namespace Gui {

class CommonCharacterIconHandler;
class PvpRankSelector;
class UITabButtonController;

struct DeckTrendActions {
    using FilterType = CoreManager::PlayerBattle::PlayerBattleSummaryFilterType;
    using Characters = CoreManager::PlayerBattle::PlayerBattleSummaryModel::Characters;

    std::function<Characters(FilterType filterType)> Get;
    AssetSlotBase::UnloadListAction AddUnloadList;
    std::function<void(int32_t characterId)> OpenCharacterDetail;
};

// A character, and the share of players who use it (the part ranking/TrendRow).
class PvpTrendItemHandler : public Core::BaseBehaviour {
    COMPONENT(PvpTrendItemHandler)
public:
    // Hidden if hardly anybody uses the character.
    void SetItemData(const CoreManager::PlayerBattle::PlayerBattleSummaryCharacterModel& model, int32_t rank,
                     const DeckTrendActions& actions);
    void SetEmptyData() { Host().SetActive(false); }

private:
    Engine::Ref<PvpRankSelector> m_rank;
    Engine::Ref<Engine::Label> m_positionText, m_nameText, m_useRateText;
    Engine::Ref<CommonCharacterIconHandler> m_icon;
};

// The characters that players use most, in total or by position (the part ranking/Trend).
class DeckTrendView : public Core::BaseBehaviour {
    COMPONENT(DeckTrendView)
public:
    void Initialize(DeckTrendActions actions); // once
    void Open() { Show(0); }                   // on the first tab

private:
    void Show(size_t tab);

    Engine::Ref<UITabButtonController> m_tabController; // all, front, middle, back
    std::vector<Engine::Ref<PvpTrendItemHandler>> m_trendItemList;
    Engine::Ref<Engine::SceneObject> m_empty;
    DeckTrendActions m_actions;
};

} // namespace Gui
