#include "engine/Program.h"

#include "Places.h"
#include "engine/input/Pointers.h"
#include "engine/stage/Stage.h"

#include <SDL.h>
#include <gtest/gtest.h>

namespace ProgramTests {

using namespace Engine;

TEST(ProgramTest, EachFingerOnTheScreenCounts) {
    setenv("SDL_VIDEODRIVER", "dummy", 1);
    setenv("SDL_AUDIODRIVER", "dummy", 1);
    std::string heard;
    {
        Program program({.Content = VELMORA_CONTENT_DIR, .FirstScene = "Boot"});
        const auto touch = [](Uint32 type, SDL_FingerID finger, float x) {
            SDL_Event event{};
            event.tfinger = {.type = type, .fingerId = finger, .x = x, .y = 0.5f};
            SDL_PushEvent(&event);
        };
        touch(SDL_FINGERDOWN, 70, 0);
        touch(SDL_FINGERDOWN, 71, 0.5f);
        touch(SDL_FINGERUP, 70, 0);
        touch(SDL_FINGERMOTION, 71, 0.25f);
        touch(SDL_FINGERDOWN, 72, 0);
        Stage::Current().Join(Stage::Moment::Input, [&] {
            for (const Pointers::Input& input : Pointers::Instance().FrameInputs())
                heard += "+>-"[static_cast<int>(input.What)] + std::to_string(input.Id) + " ";
            Program::Quit();
        });
        program.Run();
    }
    unsetenv("SDL_VIDEODRIVER");
    unsetenv("SDL_AUDIODRIVER");
    EXPECT_EQ(heard, "+0 +1 -0 >1 +0 ");
}

} // namespace ProgramTests
