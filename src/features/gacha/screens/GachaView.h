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

// What can be drawn from now, and the draw itself.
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

    // What is open
    GachaPtr GetGachaData(int32_t gachaId) const; // missing when it is over
    int32_t GetGachaStep(int32_t gachaId, int32_t buttonId) const;

    // So many times in one go. Asks first, or says why it can't be; the cards open on their own stage.
    void Draw(const GachaPtr& gacha, const ButtonPtr& button, int32_t count);

    // Who can come
    void OpenLineup(int32_t gachaId, int32_t ticketButtonId = 0);
    void OpenCharacterDetail(std::vector<int32_t> characterIds);
    static void OpenCharacterInfoView(int32_t characterId);

private:
    void UpdateUserData();
    void InitializeFromService(const Gachas& gachas);
    void TellThatNothingIsOpen();
    Engine::Routine OpenGachaTop();
    static bool IsGemCostGacha(const GachaData& gacha);

    bool TellWhyNot(const GachaData& gacha, const GachaButton& button, int32_t count);
    static void TellWhatIsMissing(const GachaData& gacha, const std::string& itemName);
    static std::string GetConfirmMessage(const GachaData& gacha, const GachaButton& button, int32_t count);
    void PlayGacha(const GachaPtr& gacha, const ButtonPtr& button, int32_t count);
    void AskForCards(const GachaData& gacha, const GachaButton& button, int32_t count);

    Engine::Ref<CommonHeaderCanvasView> commonHeaderView;
    Engine::Ref<GachaTopView> gachaTopView;
    Engine::Ref<GachaBannerCharacterDetailPopup> gachaBannerCharacterDetailPopup;
    Engine::Ref<GachaLineupPopup> gachaLineupPopup;
    Gachas m_gachaData;
    int32_t m_wantedPage = 0;   // by who opened the screen, or the one of the last draw
    bool m_isOutOfDate = false; // until the server has told anew what is open, and for how much
};

} // namespace Gui::Gacha
