#pragma once

#include "engine/Event.h"
#include "engine/draw/Picture.h"
#include "framework/BaseBehaviour.h"
#include "ui/AssetSlot.h"

namespace CoreManager::Expedition {
struct ExpeditionMainMasterModel;
struct UserExpeditionModel;
} // namespace CoreManager::Expedition
namespace Engine {
class Button;
class Image;
class Label;
class OpacityGroup;
} // namespace Engine

namespace Gui {
class StandingCharacter;
}

namespace Gui::Expedition {

// A place on the map, with its landmark and name. Shows a lock, or one of the characters there and the time
// left.
class ExpeditionSearchPointHandler : public Core::BaseBehaviour {
    COMPONENT(ExpeditionSearchPointHandler)
public:
    using Expedition = Engine::Ptr<const CoreManager::Expedition::ExpeditionMainMasterModel>;

    void SetSearchPointInfo(const Expedition& expedition);
    void SetPoint();                   // updates it, and hides it until it pops up
    void OpenSearchPoint(float delay); // pops up

private:
    bool IsOpen() const; // the quest that unlocks it is cleared
    void ShowMember();   // one of the characters there
    void SetExpeditionStatus();
    void CountDown();
    void SwapText(); // switches between the name and the time left
    void Finish();
    void OnClickLandMark();
    void ShowUnlockCondition() const;

    Engine::Ref<Engine::Button> m_TapLandMark;
    Engine::Ref<Engine::Image> m_landMark;
    Engine::Ref<Engine::SceneObject> m_Lock;
    Engine::Ref<Engine::Label> m_landName;
    Engine::Ref<Engine::OpacityGroup> m_landNameCG;
    Engine::Ref<Engine::SceneObject> m_NaviCharaParent;
    Engine::Ref<StandingCharacter> m_naviChara;

    Expedition m_expeditionMaster;
    Engine::Ptr<CoreManager::Expedition::UserExpeditionModel> m_userExpedition;
    AssetSlot<Engine::Picture> m_picture{*this};
    bool m_isShowName = true;
    Engine::Tween m_messageTweener, m_hudFluffyTweener;
    Engine::Subscription m_countdown;
};

} // namespace Gui::Expedition
