#include "features/gacha/screens/result/GachaResultView.h"

#include "engine/stage/SceneObject.h"
#include "engine/text/Format.h"
#include "features/barrack/screens/BarrackContext.h"
#include "features/equipment/records/EquipmentMasterModel.h"
#include "features/gacha/AppReviewWindow.h"
#include "features/gacha/screens/GachaContext.h"
#include "features/gacha/screens/GachaView.h"
#include "features/gacha/screens/result/GachaResultContext.h"
#include "features/gacha/screens/result/GachaResultTopView.h"
#include "features/item/records/ItemMasterModel.h"
#include "framework/sound/SoundManager.h"
#include "records/RarityExtention.h"
#include "scenes/header/CommonHeaderCanvasView.h"
#include "texts/CommonMessages.h"
#include "texts/GachaMessages.h"
#include "ui/AlertPopupManager.h"

namespace Gui::Gacha {

COMPONENT_TYPE(GachaResultView, Core::GameBaseView, FIELD("header", commonHeaderView),
               FIELD("cards", gachaResultTopView), FIELD("meadow", m_pointGround));

namespace Texts = MessageConstants;

namespace {

Core::Rarity HighestOf(const UIGachaResultModel::Cards& cards) { // among the characters
    Core::Rarity highest = Core::Rarity::NON;
    for (const auto& card : cards)
        if (card->UserCharacter) highest = std::max(highest, card->Rarity());
    return highest;
}

} // namespace

void GachaResultView::OpenGachaResultView(const UIGachaResultModel& result,
                                          const std::vector<Core::Rarity>& shownRarities) {
    m_pointGround->SetActive(result.IsPointGacha);
    gachaResultTopView->Init(result, GachaContext::View().GetGachaStep(result.GachaId, result.ButtonId),
                             shownRarities, OpenDetailView, [this, highest = HighestOf(result.Results)] {
                                 AppReviewWindow::OpenByGacha(highest);
                                 Complete();
                             });
}

void GachaResultView::Complete() {
    commonHeaderView->Host().SetActive(true);
    commonHeaderView->InitHeader(LoadSceneConst::GACHA_RESULT, Texts::Gacha_HeaderResult,
                                 [this] { Close(); });
}

void GachaResultView::Close() {
    Core::Sound::SoundManager::Instance()->PlayBgm(Core::BgmType::Home);
    GachaResultContext::Return();
}

void GachaResultView::OpenDetailView(const Result& result) {
    if (const auto character = result->UserCharacter)
        return Barrack::BarrackContext::OpenDetailOf(MoveScenePoint::GachaResult, character);
    if (const auto equipment = result->EquipmentMainMaster)
        return AlertPopupManager::Show(
            Engine::Format("★{0} {1}", Core::RarityExtention::ToNumberConvert(result->Rarity()),
                           equipment->EquipmentName),
            {.Button = Texts::Button_Close});
    if (const auto item = result->ItemMainMaster)
        AlertPopupManager::Show(item->ItemText, {.Title = item->ItemName, .Button = Texts::Button_Close});
}

} // namespace Gui::Gacha
