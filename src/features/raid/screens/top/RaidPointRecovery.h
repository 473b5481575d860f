#pragma once

#include "features/item/widgets/CommonItemModel.h"
#include "framework/BaseBehaviour.h"

namespace Gui::RaidTop {

class CPRecoverConfirmPopup;
class CPRecoverSelectPopup;

// Buys raid points back: how many, for how much, and the way to the shop where crystals are short. Points
// come back by themselves meanwhile, so each step counts anew.
class RaidPointRecovery : public Core::BaseBehaviour {
    COMPONENT(RaidPointRecovery)
public:
    void OpenCPRecoverSelectPopup();
    static CommonItemModel GemItem(); // all of the player's crystals

private:
    void OpenCPConfirmPopup(const CommonItemModel& price, bool isAll);
    void OnClickOK(const CommonItemModel& price, bool isAll);
    static void OpenTransactionConfirm(const CommonItemModel& price, bool isAll);

    Engine::Ref<CPRecoverSelectPopup> cpRecoverSelectPopup;
    Engine::Ref<CPRecoverConfirmPopup> cpRecoverConfirmPopup;
};

} // namespace Gui::RaidTop
