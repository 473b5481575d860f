#include "features/gacha/screens/result/GachaPlayRewardView.h"

#include "engine/draw/Label.h"
#include "engine/stage/SceneObject.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "features/gacha/screens/result/GachaResultContext.h"
#include "features/item/widgets/ItemIconScrollView.h"
#include "framework/sound/SeType.h"
#include "framework/sound/SoundManager.h"
#include "texts/GachaMessages.h"

namespace Gui::Gacha {

COMPONENT_TYPE(GachaPlayRewardView, Core::BaseBehaviour, FIELD("window", window), FIELD("title", titleText),
               FIELD("icon", icon), FIELD("reward", rewardText), FIELD("confirm", confirmButton));

using Engine::Format;

Engine::Routine GachaPlayRewardView::Open(int32_t step, Reward reward) {
    const CommonItemModel item(reward->ItemKind, reward->ItemId, reward->Count);
    titleText->SetText((step > 0 ? Format(MessageConstants::Gacha_Step, step) : "") + "おまけ");
    rewardText->SetText(Format("{0}×{1}", item.ShortName(), reward->Count));
    ShowOnTile(*icon, item, GachaResultContext::AddUnloadList);
    _isConfirm = false;
    Host().SetActive(true);
    Core::Sound::SoundManager::Instance()->PlaySe(Core::SeType::GetReward);
    OpenPopupWindow(*window, [this] { Listen(confirmButton, [this] { _isConfirm = true; }); });
    while (!_isConfirm) co_await Engine::NextFrame();
    confirmButton->Clicked.RemoveAll();
    ClosePopupWindow(*window, [this] { Host().SetActive(false); });
}

} // namespace Gui::Gacha
