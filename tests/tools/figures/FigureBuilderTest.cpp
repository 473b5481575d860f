#include "tools/figures/FigureBuilder.h"

#include "engine/ProgramWide.h"
#include "engine/assets/Bundle.h"
#include "engine/assets/Pack.h"
#include "engine/figure/Figure.h"
#include "engine/stage/ObjectTemplate.h"
#include "engine/stage/SceneObject.h"

#include <gtest/gtest.h>

#include <fstream>

namespace {

using namespace Engine;
using Tools::FigureBuilder;

// Two snowmen of two balls each. One of them wears a hat.
class FigureBuilderTest : public testing::Test {
protected:
    FigureBuilderTest() {
        Write("characters.yaml", R"(
palette: {coral: "#F2705B"}
characters:
  7: {skeleton: snowman, colours: {ball: coral}}
  8: {skeleton: snowman, hat: bowler, colours: {ball: "#FFFFFF"}}
)");
        Write("skeletons/snowman.yaml", R"(
steps: 100
drawings: [balls]
motions: [snowman]
scenery: balls
bones:
  root: {at: [50, 100]}
  head: {in: root, at: [50, 40]}
slots:
  - {name: belly, bone: root}
  - {name: face, bone: head}
  - {name: hat, bone: head, loose: yes}
builds: {small: {root: 0.5}}
portraits:
  - {name: face, size: [32, 24], animation: nod, at: [head, 0, 10], scale: 0.5, behind: belly}
)");
        Write("motions/snowman.yaml", R"(
nod:
  cycle: 1
  events: 0.5 hit
  head.turn: 0 0, 0.5 90 line
  head.y: 0 10
rest: {like: nod, head.y: 0 0}
idle: {like: rest}
)");
        Write("drawings/balls.svg", Svg(R"(<g id="belly"><circle class="ball" cx="50" cy="70" r="30"/></g>
            <g id="face"><circle class="ball-shade" cx="50" cy="25" r="15"/></g>)"));
        Write("drawings/hat/bowler.svg",
              Svg(R"(<g id="hat"><rect class="ink" x="40" y="0" width="20" height="15"/></g>)"));
    }
    ~FigureBuilderTest() override { std::filesystem::remove_all(Folder); }

    static std::string Svg(const std::string& groups) {
        return "<svg xmlns=\"http://www.w3.org/2000/svg\" viewBox=\"0 0 100 100\">" + groups + "</svg>";
    }
    void Write(const std::string& name, const std::string& text) const {
        std::filesystem::create_directories((Folder / name).parent_path());
        std::ofstream(Folder / name) << text;
    }
    // Builds the bundle of a character and opens it as the game does.
    Ptr<Bundle> Open(int32_t character) const {
        PackWriter pack("u");
        for (Tools::MadeAsset& asset : FigureBuilder(Folder).Build(character))
            pack.Add(asset.Name, asset.Kind, std::move(asset.Content));
        return Bundle::Open("u", SharedBytes(pack.Write()));
    }

    std::filesystem::path Folder = std::filesystem::path(testing::TempDir()) / "velmora-figures";
};

TEST_F(FigureBuilderTest, PiecesKeepTheirDrawnPositions) {
    const Ptr<FigureAsset> asset = Open(8)->Load<FigureAsset>("u8");
    EXPECT_EQ(asset->Atlas()->Size().X, 512);
    const Ptr<FigureData>& figure = asset->Data();
    EXPECT_NEAR(figure->Bounds.Height, 0.9f, 0.05f); // without the hat, feet at 0
    EXPECT_NEAR(figure->Bounds.Y, 0, 0.05f);

    FigurePose pose(figure);
    ASSERT_EQ(pose.Pieces().size(), 3u);
    const Vector2 hat = pose.Pieces()[2].Placement.Apply({0.5f, 0.5f});
    EXPECT_NEAR(hat.X, 0, 0.03f);
    EXPECT_NEAR(hat.Y, 0.92f, 0.03f);

    pose.Play("nod", true); // the hat turns with the head, to the left
    pose.Advance(0.5f);
    const Vector2 turned = pose.Pieces()[2].Placement.Apply({0.5f, 0.5f});
    EXPECT_NEAR(turned.X, -0.32f, 0.03f);
    EXPECT_NEAR(turned.Y, 0.7f, 0.03f);
    EXPECT_EQ(CountKeyEvents(*figure, "rest"), 1u);
}

TEST_F(FigureBuilderTest, TemplateCreatesAnIdleFigure) {
    const Ptr<Bundle> bundle = Open(7);
    SceneObject& snowman = bundle->Load<ObjectTemplate>("u7")->Make({});
    EXPECT_EQ(snowman.GetComponent<Figure>()->CurrentAnimation(), "idle");
    EndProgram();
}

TEST_F(FigureBuilderTest, EachPictureHasABundleOfItsName) {
    std::string made;
    for (const Tools::MadeAsset& asset : FigureBuilder(Folder).Build(7))
        made += asset.Kind + " " + asset.Name + " in " + asset.Pack + ", ";
    EXPECT_EQ(made, "template u7 in u7, figure u7 in u7, picture u7 in u7, picture face_7 in face_7, ");
}

TEST_F(FigureBuilderTest, RebuildsOnlyChangedFigures) {
    const auto keys = [&] {
        std::vector<std::string> found;
        for (const Tools::Recipe& recipe : FigureBuilder(Folder).Recipes()) found.push_back(recipe.Key);
        return found;
    };
    const std::vector<std::string> before = keys();
    EXPECT_EQ(keys(), before);
    Write("drawings/hat/bowler.svg",
          Svg(R"(<g id="hat"><rect class="ball" x="30" width="40" height="9"/></g>)"));
    EXPECT_EQ(keys()[0], before[0]);
    EXPECT_NE(keys()[1], before[1]);
}

TEST_F(FigureBuilderTest, ErrorsNameTheirFile) {
    const std::tuple<const char*, const char*, const char*> cases[] = {
        {"motions/snowman.yaml", "nod: {length: 1, tail.turn: 0 1}",
         "snowman.yaml, nod: there is no bone \"tail\""},
        {"motions/snowman.yaml", "nod: {length: 1, head.turn: 0 1 quickly}", "unknown easing \"quickly\""},
        {"drawings/hat/bowler.svg", "<svg", "bowler.svg: "},
        {"characters.yaml", "characters: {8: {skeleton: snowman, hat: crown}}", "crown.svg"},
        {"characters.yaml", "characters: {8: {skeleton: snowman, build: tall}}",
         "characters.yaml, 8: there is no build \"tall\""},
        {"characters.yaml", "{palette: {}, characters: {8: {skeleton: snowman, colours: {ball: choral}}}}",
         "characters.yaml, 8: \"choral\""},
        {"characters.yaml", "characters: {8: {skeleton: snowman}, 8: {skeleton: snowman}}",
         "characters.yaml, 8: another character"},
        {"characters.yaml", "characters: {8", "characters.yaml:1: "},
    };
    for (const auto& [name, text, reason] : cases) {
        Write(name, text);
        try {
            FigureBuilder(Folder).Build(8);
            ADD_FAILURE() << reason;
        } catch (const std::runtime_error& fault) {
            EXPECT_NE(std::string(fault.what()).find(reason), std::string::npos) << fault.what();
        }
    }
}

} // namespace
