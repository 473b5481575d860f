#pragma once

#include "features/item/widgets/CommonItemModel.h"
#include "framework/BaseBehaviour.h"

namespace Gui::RaidTop {

class CPRecoverConfirmPopup;
class CPRecoverSelectPopup;

// Recovers raid points for crystals: asks how many, confirms the price, and offers the shop if there are too
// few crystals. Points also recover by themselves meanwhile, so each step calculates the price again.
class RaidPointRecovery : public Core::BaseBehaviour {
    COMPONENT(RaidPointRecovery)
public:
    void OpenCPRecoverSelectPopup();
    static CommonItemModel GemItem(); // all of the player's crystals

private:
    void OpenCPConfirmPopup(const CommonItemModel& currency, bool isAll);
    void OnClickOK(const CommonItemModel& currency, bool isAll);
    static void OpenTransactionConfirm(const CommonItemModel& currency, bool isAll);

    Engine::Ref<CPRecoverSelectPopup> cpRecoverSelectPopup;
    Engine::Ref<CPRecoverConfirmPopup> cpRecoverConfirmPopup;
};

} // namespace Gui::RaidTop
