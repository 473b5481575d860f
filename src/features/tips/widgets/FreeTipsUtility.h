#pragma once

#include "features/tips/records/TipsType.h"
#include "framework/SimpleSingleTone.h"

#include <string>
#include <vector>

namespace Gui {

namespace Tutorial {
class TutorialTips;
}

// The window with hints, which all screens share. A request made while it is open waits until it has closed.
//
//     FreeTipsUtility::Open(TipsType::ITEM_EXCHANGE_EQUIP_SKILL, [] { ... seen ... });
class FreeTipsUtility : public Core::SimpleSingleTone<FreeTipsUtility> {
    COMPONENT(FreeTipsUtility)
public:
    using Names = std::vector<std::string>; // of the pictures; if there are none, the callback runs at once

    static void Open(const std::string& tipsNameString, Callback callback = {}); // "a,b,c"
    static void Open(const Names& tipsNameArray, Callback callback = {});
    static void Open(CoreManager::Tips::TipsType tipsType, Callback callback = {});
    static void OpenNeedAllCheck(const Names& tipsNameArray, Callback callback = {}); // all must be seen
    static void CloseForce(); // immediately, without running the callback

private:
    static void OpenCore(Names names, bool isNeedAllCheck, Callback callback);
    static Engine::Routine WaitForTurn(Engine::Ref<FreeTipsUtility> self, Names names, bool isNeedAllCheck,
                                       Callback callback);

    Engine::Ref<Tutorial::TutorialTips> tips;
    Engine::Ref<Engine::SceneObject> tipsRoot; // active only while hints are shown
};

} // namespace Gui
