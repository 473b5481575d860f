#include "engine/draw/Canvas.h"
#include "engine/draw/Image.h"
#include "engine/draw/OpacityGroup.h"
#include "engine/draw/Renderer.h"
#include "scenes/LoadingViewManager.h"
#include "tests/scenes/SceneWorld.h"
#include "ui/AlertPopupManager.h"
#include "ui/PopupWindowBase.h"

namespace Play {

using namespace Gui;

// Measures how bright a white page is, in a corner that no window covers.
class DarknessTest : public testing::Test {
protected:
    DarknessTest() {
        Engine::SceneObject& page = Engine::SceneObject::Make("Page");
        page.AddComponent<Engine::Canvas>();
        Engine::SceneObject& ground = Engine::SceneObject::Make("Ground", Engine::Ref(&page));
        ground.SetSize({2000, 1000});
        ground.AddComponent<Engine::Image>().SetCatchesTouches(false);
        Engine::Renderer::Instance().SetDrawing(true);
        LoadSceneHelper::Instance()->LoadScene("Popup", SceneLoadType::Load, SceneLoadModel::Additive);
        World.WaitForScene("Popup");
        Window = Engine::Stage::Current().FindComponent<PopupWindowBase>();
        Watch(0.5f);
    }
    void TearDown() override { EXPECT_EQ(World.TakeErrors(), std::vector<std::string>{}); }

    float Light() const {
        return static_cast<float>(Engine::Renderer::Instance().Frame().At(3, 700) & 255) / 255;
    }
    void Watch(float seconds) {
        for (float left = seconds; left > 0; left -= Step) {
            World.Wait(Step);
            m_seen.push_back(Light());
        }
    }
    // Returns the largest change from one frame to the next.
    float Jump() const {
        float most = 0;
        for (size_t i = 1; i < m_seen.size(); ++i) most = std::max(most, std::abs(m_seen[i] - m_seen[i - 1]));
        return most;
    }
    std::pair<float, float> Range() {
        const auto [low, high] = std::ranges::minmax(std::exchange(m_seen, {Light()}));
        return {low, high};
    }

    static constexpr float Step = 1.0f / 45;
    SceneWorld World;
    Engine::Ref<PopupWindowBase> Window;

private:
    std::vector<float> m_seen;
};

TEST_F(DarknessTest, DarknessStaysConstantBetweenWindows) {
    LoadingViewManager& loading = *LoadingViewManager::Instance();
    EXPECT_EQ(Light(), 1);
    Window->Open();
    Watch(1);
    EXPECT_LT(Jump(), 0.15f);
    const float dark = Light();
    EXPECT_LT(dark, 0.6f);
    Range();

    // Another window fades in and takes its place.
    Engine::OpacityGroup& group = Window->Host().Parent()->AddComponent<Engine::OpacityGroup>();
    Window->CloseImmediately();
    Window->Open();
    group.SetAlpha(0);
    group.FadeTo(1, 0.2f);
    Watch(0.7f);

    // A question opens over the window. The reply takes a while and brings a message, and the window below
    // closes. Then another question leads to the next page.
    const auto askOnceMore = [&] {
        AlertPopupManager::Ask(
            "つぎへ？", {.Then = [&] { loading.ActiveLoadingWindow(LoadingWindowType::SceneLoading); }});
    };
    AlertPopupManager::Ask("はじめますか？", {.Then = [&] {
                               loading.ActiveLoadingWindow(LoadingWindowType::ApiRequestLoading);
                           }});
    Watch(0.7f);
    World.Tap("Buttons/Yes");
    Watch(0.25f);
    loading.CloseLoadingWindow([&] { AlertPopupManager::Show("はじまりました", {.Then = askOnceMore}); });
    Watch(0.1f);
    Window->CloseImmediately();
    Watch(0.7f);
    World.Tap("Buttons/No");
    Watch(0.7f);
    World.Tap("Buttons/Yes");
    Watch(0.2f);
    const auto [low, high] = Range();
    EXPECT_NEAR(low, dark, 0.04f);
    EXPECT_NEAR(high, dark, 0.04f);

    loading.CloseLoadingWindow();
    Watch(1);
    EXPECT_LT(Jump(), 0.15f);
    EXPECT_EQ(Light(), 1);
}

// A message is shown over a loading window. Soon after it closes, the page below the loading window changes.
TEST_F(DarknessTest, NoFlickerAfterAMessageOverALoadingWindow) {
    for (const float later : {Step, 0.1f, 0.17f, 0.24f}) {
        SCOPED_TRACE(later);
        Window->Open();
        LoadingViewManager::Instance()->ActiveLoadingWindow(LoadingWindowType::SceneLoading);
        Watch(1);
        AlertPopupManager::Show("もう一度どうぞ");
        Watch(0.7f);
        Range();
        AlertPopupManager::Instance()->ClosePopup();
        Watch(later);
        Window->CloseImmediately();
        Watch(0.5f);
        LoadingViewManager::Instance()->CloseLoadingWindow();
        Watch(1);
        EXPECT_LT(Jump(), 0.12f);
    }
}

} // namespace Play
