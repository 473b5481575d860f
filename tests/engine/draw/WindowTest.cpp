#include "engine/draw/Window.h"

#include "engine/ProgramWide.h"
#include "engine/draw/Renderer.h"
#include "engine/draw/Screen.h"

#include <SDL.h>
#include <gtest/gtest.h>

namespace WindowTests {

using namespace Engine;

TEST(DesktopWindowTest, ScreenSizeFollowsTheWindow) {
    setenv("SDL_VIDEODRIVER", "dummy", 1);
    {
        Window window("test", Window::Formats[0]);
        EXPECT_EQ(Screen::Size(), (Vector2{1334, 750}));
        EXPECT_TRUE(SDL_IsScreenSaverEnabled()); // the machine may sleep while the game is left open
        EXPECT_FALSE(SDL_GetHintBoolean(SDL_HINT_VIDEO_X11_NET_WM_BYPASS_COMPOSITOR, SDL_TRUE));
        EXPECT_TRUE(SDL_GetHintBoolean(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, SDL_FALSE));
        window.SetFormat(Window::Formats[2]);
        EXPECT_EQ(Screen::Size(), (Vector2{1000, 750}));
        window.SetFormat({3840, 2160});
        EXPECT_EQ(Screen::PixelHeight(), 1080);
        EXPECT_EQ(window.ToScreen(0, 216), (Vector2{0, 675}));

        // If the window is wider or narrower than any phone, there are bars beside the picture, or above and
        // below it.
        window.SetFormat({2624, 750});
        EXPECT_EQ(Screen::Size(), (Vector2{1624, 750}));
        EXPECT_EQ(window.ToScreen(500, 750), (Vector2{0, 0}));
        window.SetFormat({1000, 1000});
        EXPECT_EQ(Screen::Size(), (Vector2{1000, 750}));
        EXPECT_EQ(window.ToScreen(0, 125), (Vector2{0, 750}));
        window.SetFormat({1, 750}); // its edge was dragged as far as possible
        EXPECT_EQ(Screen::PixelHeight(), 1);
        Renderer::Instance().DrawNow();
        window.TakeFrame();
        window.Show();
        EXPECT_TRUE(window.Poll([](const SDL_Event&) {}));
    }
    unsetenv("SDL_VIDEODRIVER");
    EndProgram();
}

} // namespace WindowTests
