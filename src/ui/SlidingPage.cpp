#include "ui/SlidingPage.h"

#include "engine/stage/SceneObject.h"

namespace Gui {

COMPONENT_TYPE(SlidingPage, Core::BaseBehaviour, FIELD("left", m_leftWindow), FIELD("right", m_rightWindow));

namespace {

// Far enough to hide even the pages at the right edge of the widest window.
constexpr float LeftSlidePosition = -1300, RightSlidePosition = 1300;
constexpr float SlideTime = 0.3f, SlideOutTime = 0.2f;

} // namespace

void SlidingPage::SlideIn(Callback then) {
    SlideLeftIn();
    m_rightSlide = OpenSlideSideMenu(*m_rightWindow, /*x=*/0, /*delay=*/0, SlideTime, std::move(then));
}

void SlidingPage::SlideLeftIn() {
    Host().SetActive(true);
    Stop();
    m_leftWindow->SetLocalPosition({LeftSlidePosition, 0, 0});
    m_rightWindow->SetLocalPosition({RightSlidePosition, 0, 0});
    m_leftSlide = OpenSlideSideMenu(*m_leftWindow, /*x=*/0, /*delay=*/0, SlideTime);
}

void SlidingPage::SlideRight(bool isIn) {
    m_rightSlide.Kill();
    m_rightSlide = SlidePanel(*m_rightWindow, isIn ? 0 : RightSlidePosition, SlideTime);
}

void SlidingPage::SlideOut(Callback then) {
    Stop();
    m_leftSlide = CloseSlideSideMenu(*m_leftWindow, LeftSlidePosition, /*delay=*/0, SlideOutTime);
    m_rightSlide = CloseSlideSideMenu(*m_rightWindow, RightSlidePosition, /*delay=*/0, SlideOutTime,
                                      [this, then = std::move(then)] {
                                          Host().SetActive(false);
                                          if (then) then();
                                      });
}

void SlidingPage::Stop() {
    m_leftSlide.Kill();
    m_rightSlide.Kill();
}

} // namespace Gui
