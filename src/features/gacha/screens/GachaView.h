#pragma once

#include "features/gacha/GachaManager.h"
#include "features/gacha/screens/UIGachaModels.h"
#include "framework/GameBaseView.h"

#include <string>

namespace Gui {
class CommonHeaderCanvasView;
class GachaBannerCharacterDetailPopup;
} // namespace Gui

namespace Gui::Gacha {

class GachaLineupPopup;
class GachaTopView;

// Shows the open gachas, and draws from them.
class GachaView : public Core::GameBaseView {
    COMPONENT(GachaView)
public:
    using Gachas = CoreManager::Gacha::GachaManager::Gachas;
    using GachaData = CoreManager::Gacha::GachaDataModel;
    using GachaButton = CoreManager::Gacha::GachaButtonModel;
    using GachaPtr = Engine::Ptr<GachaData>;
    using ButtonPtr = Engine::Ptr<GachaButton>;

    void LoadInitData();
    void OnEnabled() override; // back from a draw or from the present box

    // Open gachas
    GachaPtr GetGachaData(int32_t gachaId) const; // null if it isn't open
    int32_t GetGachaStep(int32_t gachaId, int32_t buttonId) const;

    // Draws `count` times at once. Asks for confirmation first, or tells the player why it isn't possible.
    // The cards appear in a scene of their own.
    void Draw(const GachaPtr& gacha, const ButtonPtr& button, int32_t count);

    // Lineups and characters
    void OpenLineup(int32_t gachaId, int32_t ticketButtonId = 0);
    void OpenCharacterDetail(std::vector<int32_t> characterIds);
    static void OpenCharacterInfoView(int32_t characterId);

private:
    void UpdateUserData();
    void InitializeFromService(const Gachas& gachas);
    void ShowNoGachaMessage();
    Engine::Routine OpenGachaTop();
    static bool IsGemCostGacha(const GachaData& gacha);

    bool RefuseIfImpossible(const GachaData& gacha, const GachaButton& button, int32_t count);
    static void ShowMissingItem(const GachaData& gacha, const std::string& itemName);
    static std::string GetConfirmMessage(const GachaData& gacha, const GachaButton& button, int32_t count);
    void PlayGacha(const GachaPtr& gacha, const ButtonPtr& button, int32_t count);
    void RequestCards(const GachaData& gacha, const GachaButton& button, int32_t count);

    Engine::Ref<CommonHeaderCanvasView> commonHeaderView;
    Engine::Ref<GachaTopView> gachaTopView;
    Engine::Ref<GachaBannerCharacterDetailPopup> gachaBannerCharacterDetailPopup;
    Engine::Ref<GachaLineupPopup> gachaLineupPopup;
    Gachas m_gachaData;
    int32_t m_wantedPage = 0;   // gacha or ticket id, from the previous screen or the last draw
    bool m_isOutOfDate = false; // offers and prices have to be reloaded
};

} // namespace Gui::Gacha
