#include "engine/assets/Pack.h"
#include "engine/assets/Resources.h"
#include "startup/title/ChristmasTitleBackgroundMotionView.h"
#include "tests/scenes/SceneWorld.h"

#include <fstream>
#include <unistd.h>

namespace Play {

// Counts how often a background reports that its opening animation is over.
class TitleForTests : public Engine::Component {
    COMPONENT(TitleForTests)
public:
    int Openings = 0;
    void OpenTitleUiCanvas() { ++Openings; }
};
COMPONENT_TYPE(TitleForTests, Engine::Component, OPERATION(OpenTitleUiCanvas));

// Replaces all built-in resources with a two-second film.
void BringFilm() {
    const auto folder = std::filesystem::temp_directory_path() / ("velmora-film-" + std::to_string(getpid()));
    std::filesystem::create_directories(folder);
    const auto bytes = [](std::string_view text) { return std::as_bytes(std::span(text)); };
    Engine::PackWriter writer("builtin");
    writer.Add("film", "animator", bytes(R"({"start": "Play", "states": {"Play": {"turn": "0 0, 2 90"}}})"));
    writer.Add("film", "template",
               bytes(R"([{"name": "Film", "with": {"Animator": {"controller": "film"}}}])"));
    const std::vector<std::byte> pack = writer.Write();
    std::ofstream(folder / "builtin.pack", std::ios::binary)
        .write(reinterpret_cast<const char*>(pack.data()), static_cast<std::streamsize>(pack.size()));
    Engine::Resources::SetFolder(folder);
    Engine::Resources::All();
    std::filesystem::remove_all(folder);
}

TEST(TitleBackgroundTest, OpeningFilmPlaysToItsEndOrIsSkipped) {
    SceneWorld world;
    Gui::LoadSceneHelper::Instance()->LoadScene("FilmTitle", Gui::SceneLoadType::Load,
                                                Gui::SceneLoadModel::Additive);
    world.WaitForScene("FilmTitle");
    world.Wait(0.1f);
    const auto background = Engine::Stage::Current().FindComponent<Gui::TitleMotionBaseView>();
    int openings = 0;
    const auto open = [&] { background->OpenTitleVideo([&] { ++openings; }); };
    open();
    EXPECT_EQ(openings, 1); // at once, as there is no film yet

    BringFilm();
    open();
    world.Wait(1.9f);
    EXPECT_TRUE(world.Sees("Picture/Film"));
    EXPECT_FALSE(world.Sees("Close"));
    world.Wait(1);
    EXPECT_EQ(openings, 1);
    world.Wait(0.3f);
    EXPECT_EQ(openings, 2);
    EXPECT_FALSE(world.Sees("Picture/Film"));

    open();
    world.Wait(0.5f);
    world.TapAt({300, 300});
    world.Tap("Close");
    world.Wait(0.5f);
    EXPECT_EQ(openings, 2);
    world.Wait(3);
    EXPECT_EQ(openings, 3);
    EXPECT_EQ(world.TakeErrors(), std::vector<std::string>{});
}

TEST(TitleBackgroundTest, ChristmasWispOpensTheTitleAndShakesWhenTapped) {
    SceneWorld world;
    Gui::LoadSceneHelper::Instance()->LoadScene("ChristmasTitle", Gui::SceneLoadType::Load,
                                                Gui::SceneLoadModel::Additive);
    world.WaitForScene("ChristmasTitle");
    const auto background = Engine::Stage::Current().FindComponent<Gui::ChristmasTitleBackgroundMotionView>();
    background->OpenWisp();
    world.Wait(1.2f);
    EXPECT_EQ(Engine::Stage::Current().FindComponent<TitleForTests>()->Openings, 1);

    background->WaitingMotionStart();
    const Engine::Ref<Engine::SceneObject> wisp = world.Find("Floating/Wisp");
    const Engine::Vector3 rest = wisp->LocalPosition();
    world.Tap("Floating/Wisp");
    world.Wait(0.3f);
    EXPECT_FALSE(wisp->LocalPosition() == rest);
    world.Wait(1);
    EXPECT_EQ(wisp->LocalPosition(), rest);
    EXPECT_EQ(world.TakeErrors(), std::vector<std::string>{});
}

} // namespace Play
