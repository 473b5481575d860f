#pragma once

#include "framework/BaseBehaviour.h"

namespace Core {

// The main view of a screen. Overrides call the base's method first.
class GameBaseView : public BaseBehaviour {
    COMPONENT(GameBaseView)
public:
    virtual void Init() {}
    virtual void StartView() {} // before its first frame
    virtual void NotifyDestroy() {}

    void OnCreated() final { Init(); }
    void OnStart() final { StartView(); }
    void OnDestroyed() final { NotifyDestroy(); }
};

} // namespace Core
