#include "features/tips/widgets/FreeTipsUtility.h"

#include "engine/stage/SceneObject.h"
#include "features/tips/TipsManager.h"
#include "features/tips/widgets/TutorialTips.h"
#include "framework/LibraryManager.h"

namespace Gui {

COMPONENT_TYPE(FreeTipsUtility, Core::BaseBehaviour, FIELD("tips", tips), FIELD("root", tipsRoot));

void FreeTipsUtility::Open(const std::string& tipsNameString, Callback callback) {
    OpenCore(Tutorial::TutorialTips::GetSpriteArray(tipsNameString), /*isNeedAllCheck=*/false,
             std::move(callback));
}
void FreeTipsUtility::Open(const Names& tipsNameArray, Callback callback) {
    OpenCore(tipsNameArray, /*isNeedAllCheck=*/false, std::move(callback));
}
void FreeTipsUtility::Open(CoreManager::Tips::TipsType tipsType, Callback callback) {
    OpenCore(Core::Library<CoreManager::Tips::TipsManager>()->GetTips(tipsType), /*isNeedAllCheck=*/false,
             std::move(callback));
}
void FreeTipsUtility::OpenNeedAllCheck(const Names& tipsNameArray, Callback callback) {
    OpenCore(tipsNameArray, /*isNeedAllCheck=*/true, std::move(callback));
}

void FreeTipsUtility::OpenCore(Names names, bool isNeedAllCheck, Callback callback) {
    std::erase(names, "");
    if (names.empty()) {
        if (callback) callback();
        return;
    }
    const Engine::Ref<FreeTipsUtility> self = Instance();
    if (self->tipsRoot->IsActiveSelf()) {
        self->StartRoutine(WaitForTurn(self, std::move(names), isNeedAllCheck, std::move(callback)));
        return;
    }
    self->tipsRoot->SetActive(true);
    self->tips->Open(names, isNeedAllCheck, [self, callback = std::move(callback)] {
        self->tipsRoot->SetActive(false);
        if (callback) callback();
    });
}

Engine::Routine FreeTipsUtility::WaitForTurn(Engine::Ref<FreeTipsUtility> self, Names names,
                                             bool isNeedAllCheck, Callback callback) {
    while (self->tipsRoot->IsActiveSelf()) co_await Engine::NextFrame();
    OpenCore(std::move(names), isNeedAllCheck, std::move(callback));
}

void FreeTipsUtility::CloseForce() {
    const Engine::Ref<FreeTipsUtility> self = Instance();
    if (!self) return;
    self->StopAllRoutines(); // drop the waiting requests as well
    if (!self->tipsRoot->IsActiveSelf()) return;
    self->tips->CloseForce();
    self->tipsRoot->SetActive(false);
}

} // namespace Gui
