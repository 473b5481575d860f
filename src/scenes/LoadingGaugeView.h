#pragma once

#include "framework/BaseBehaviour.h"

#include <string>

namespace Engine {
class Label;
class OpacityGroup;
class Slider;
} // namespace Engine

namespace Gui {

// Shows the progress of a download: a bar, a line for the progress and one for the size.
class LoadingGaugeView : public Core::BaseBehaviour {
    COMPONENT(LoadingGaugeView)
public:
    void OpenGaugeView(); // starts empty
    void CloseGaugeView();
    void ResetLoadGauge();

    // The bar shows the progress, from 0 to 1. The text shows the counts, as "33.33%" or "1/3".
    void SetTotalProgressPersent(float totalProgress, int32_t finishCount, int32_t totalCount);
    void SetTotalProgressCount(int32_t finishCount, int32_t totalCount);
    void SetSingleProgressCount(float progress, int32_t finishCount, int32_t totalCount);
    void SetProcess(); // sets the text to the bar's value: "50%"
    void SetAssetSize(const std::string& downloaded, const std::string& total);

    bool IsActive() const;
    void ActiveGaugeView(bool isActive);

private:
    Engine::Ref<Engine::OpacityGroup> m_gaugeCG;
    Engine::Ref<Engine::Slider> m_gauge;
    Engine::Ref<Engine::Label> m_processLabel;
    Engine::Ref<Engine::Label> m_assetsizeLabel;
    Engine::Tween m_fadeTween;
    float m_fadeinTimer = 0.2f;
    float m_fadeoutTimer = 1.0f;
};

} // namespace Gui
