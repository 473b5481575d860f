#include "engine/Program.h"

#include "Places.h"
#include "engine/audio/AudioMixer.h"
#include "engine/input/InputDispatcher.h"
#include "engine/stage/SceneObject.h"
#include "engine/stage/Stage.h"

#include <SDL.h>
#include <gtest/gtest.h>

namespace ProgramTests {

using namespace Engine;

class ProgramTest : public testing::Test {
protected:
    ProgramTest() {
        setenv("SDL_VIDEODRIVER", "dummy", 1);
        setenv("SDL_AUDIODRIVER", "dummy", 1);
    }
    ~ProgramTest() override {
        unsetenv("SDL_VIDEODRIVER");
        unsetenv("SDL_AUDIODRIVER");
    }
};

TEST_F(ProgramTest, TracksEachFingerSeparately) {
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
            for (const InputDispatcher::Input& input : InputDispatcher::Instance().FrameInputs())
                heard += "+>-"[static_cast<int>(input.What)] + std::to_string(input.Id) + " ";
            Program::Quit();
        });
        program.Run();
    }
    EXPECT_EQ(heard, "+0 +1 -0 >1 +0 ");
}

TEST_F(ProgramTest, ClosesTheSoundDeviceWhileMinimised) {
    std::string seen;
    {
        Program program({.Content = VELMORA_CONTENT_DIR, .FirstScene = "Boot"});
        Program::GetEvents().Paused.Add(&SceneObject::Make("witness"), [&](bool isPaused) {
            seen += isPaused ? "away " : "back ";
            seen += AudioMixer::Current().HasDevice() ? "heard " : "silent ";
            if (!isPaused) Program::Quit();
        });
        for (const SDL_WindowEventID change : {SDL_WINDOWEVENT_MINIMIZED, SDL_WINDOWEVENT_RESTORED}) {
            SDL_Event event{};
            event.window = {.type = SDL_WINDOWEVENT, .event = static_cast<Uint8>(change)};
            SDL_PushEvent(&event);
        }
        program.Run();
    }
    EXPECT_EQ(seen, "away silent back heard ");
}

} // namespace ProgramTests
