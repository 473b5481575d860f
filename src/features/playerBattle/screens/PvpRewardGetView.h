#pragma once

#include "features/playerBattle/PlayerBattleManager.h"
#include "ui/AssetSlot.h"
#include "ui/PopupWindowBase.h"

namespace Engine {
class Image;
class Label;
class Picture;
} // namespace Engine
namespace Gui {
class ItemIcon;
class PvpRankSelector;
} // namespace Gui

namespace Gui::Pvp {

// Shows the player's final place or rank and the rewards for it, then the list of all rewards.
class PvpRewardGetView : public Core::BaseBehaviour {
    COMPONENT(PvpRewardGetView)
public:
    void OnCreated() override;
    void Open(const CoreManager::PlayerBattle::PlayerBattleLastRanking& ranking);
    void Close();

private:
    Engine::Ref<Engine::SceneObject> m_window;
    Engine::Ref<Engine::Label> m_rankTitleLabel, m_warningLabel;
    Engine::Ref<PvpRankSelector> m_rank;
    Engine::Ref<Engine::Image> m_rankIcon;
    std::vector<Engine::Ref<ItemIcon>> m_iconList;
    Engine::Ref<Engine::Button> m_confirmButton;
    AssetSlot<Engine::Picture> m_rankPicture{*this};
};

// Shows the player's rank at the end of the last ranked contest and at the start of this one.
class PvpRankBattleEntryRankConfirmView : public PopupWindowBase {
    COMPONENT(PvpRankBattleEntryRankConfirmView)
public:
    void OnCreated() override { InitializeEvents(); }
    void Initialize(int32_t beforeRankType, int32_t afterRankType);

private:
    Engine::Ref<Engine::Image> m_beforeRankImage, m_afterRankImage;
    AssetSlot<Engine::Picture> m_before{*this}, m_after{*this};
};

} // namespace Gui::Pvp
