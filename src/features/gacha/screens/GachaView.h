#pragma once

#include "features/gacha/GachaManager.h"
#include "features/gacha/screens/UIGachaModels.h"
#include "framework/GameBaseView.h"

#include <optional>
#include <string>

namespace Gui {
class CommonHeaderCanvasView;
class GachaBannerCharacterDetailPopup;
} // namespace Gui

namespace Gui::Gacha {

class GachaLineupPopup;
class GachaTopView;

// The way from a page to the cards: what is open, what it costs, the question, the draw.
class GachaView : public Core::GameBaseView {
    COMPONENT(GachaView)
public:
    using Gachas = CoreManager::Gacha::GachaManager::Gachas;
    using GachaData = CoreManager::Gacha::GachaDataModel;
    using GachaButton = CoreManager::Gacha::GachaButtonModel;
    // Opens a window beside the question, and takes what shows the question again.
    using TransactionInfo = std::function<void(Callback showAgain)>;

    void LoadInitData();
    void UpdateUserData(); // after a draw: what is open now

    void NotifyDestroy() override;

    // What is open
    Engine::Ptr<GachaData> GetGachaData(int32_t gachaId) const; // missing when it is over
    std::string GetGachaName(int32_t gachaId) const;
    int32_t GetGachaStep(int32_t gachaId, int32_t buttonId) const;
    bool IsGemCostGacha(int32_t gachaId) const;

    // The draw. Without means, the player hears what is missing.
    void OpenConfirmPlayGacha(const GachaData& gacha, const GachaButton& button, int32_t playCount,
                              Callback onYes, TransactionInfo openTransactionInfo = {});
    static std::string GetConfirmMessage(const GachaData& gacha, const GachaButton& button,
                                         int32_t playCount);
    void PlayGacha(const GachaButton& button, int32_t count, bool isPointGacha);
    static void OpenLimitedGachaPlayError(const std::string& gachaName);
    static void OpenPresentReceivableLimitError(const std::string& gachaName);

    // Who can come
    void OpenLineup(int32_t gachaId, int32_t ticketButtonId = 0);
    void OpenCharacterDetail(const std::string& characterIds);             // "105,118"
    static std::vector<int32_t> ParseIds(const std::string& characterIds); // without what is no number
    static void OpenCharacterInfoView(int32_t characterId);

private:
    void InitializeFromService(const Gachas& gachas);
    void TellThatNothingIsOpen();
    Engine::Routine OpenGachaTop();
    static int32_t TakeKeyOfPage();
    void OpenCostCheckError(const GachaData& gacha, const std::string& itemName);
    void ResponsePlayGacha(int32_t status, const Engine::Ptr<UIGachaResultModel>& result);

    Engine::Ref<CommonHeaderCanvasView> commonHeaderView;
    Engine::Ref<GachaTopView> gachaTopView;
    Engine::Ref<GachaBannerCharacterDetailPopup> gachaBannerCharacterDetailPopup;
    Engine::Ref<GachaLineupPopup> gachaLineupPopup;
    Gachas m_gachaData;
};

} // namespace Gui::Gacha
