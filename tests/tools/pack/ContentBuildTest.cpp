#include "tools/pack/ContentBuild.h"

#include "engine/ProgramWide.h"
#include "engine/assets/Resources.h"
#include "engine/draw/Picture.h"
#include "tools/pack/Files.h"

#include <gtest/gtest.h>

namespace ContentBuildTests {

using namespace Engine;

constexpr std::string_view Square =
    R"(<svg xmlns="http://www.w3.org/2000/svg" width="8" height="4"><rect width="8" height="4" fill="#f00" fill-opacity="0.5"/></svg>)";

class ContentBuildTest : public testing::Test {
protected:
    ContentBuildTest() { std::filesystem::remove_all(Root); }
    ~ContentBuildTest() override {
        EndProgram();
        std::filesystem::remove_all(Root);
    }

    void Write(const std::string& file, std::string_view text) { Tools::WriteFile(Source / file, text); }
    std::vector<std::string> Build() { return Tools::ContentBuild(Source, Target, Root / "store").Run(); }
    std::string List() { return Tools::ReadFile(Target / "assetbundles/AssetBundleList.csv"); }
    int VersionOf(const std::string& bundle) {
        const std::string list = List();
        return std::stoi(list.substr(list.find(bundle + ',') + bundle.size() + 1));
    }

    const std::filesystem::path Root = std::filesystem::path(testing::TempDir()) / "content-build-test";
    const std::filesystem::path Source = Root / "content", Target = Root / "out";
};

TEST_F(ContentBuildTest, PicturesKeepTheirBordersAndBrokenOnesNameTheirLine) {
    Write("builtin/ui/panel.svg", Square);
    Write("builtin/ui/broken.svg",
          "<svg xmlns='http://www.w3.org/2000/svg' width='8' height='4'>\n<rect\n</svg>");
    Write("builtin/ui/slices.yaml", "panel: [1, 2, 3, 0]\nmissing: [1, 1, 1, 1]\n");
    Write("builtin/words/hello.txt", "こんにちは");
    const std::vector<std::string> failures = Build();
    ASSERT_EQ(failures.size(), 2u);
    EXPECT_NE(failures[0].find("slices.yaml:2: there is no picture missing.svg"), std::string::npos)
        << failures[0];
    EXPECT_NE(failures[1].find("broken.svg:3: "), std::string::npos) << failures[1];

    Resources::SetFolder(Target);
    const Ptr<Picture> panel = Resources::Load<Picture>("UI/panel");
    EXPECT_EQ(panel->Size(), (Vector2{8, 4}));
    EXPECT_EQ(panel->GetPixels().At(7, 3), 0x80800000);
    EXPECT_EQ(panel->Border().Left, 1);
    EXPECT_EQ(panel->Border().Top, 2);
    EXPECT_EQ(panel->Border().Bottom, 0);
    EXPECT_EQ(Resources::LoadFolder<Picture>("ui").size(), 1u);
    EXPECT_FALSE(Resources::Load<Picture>("words/hello"));
}

TEST_F(ContentBuildTest, ABundlesVersionRisesWithItsContentAlone) {
    Write("bundles/item/item_1.svg", Square);
    Write("bundles/sound/a.txt", "a");
    Write("bundles.yaml", "Preload: [so*]\n");
    EXPECT_TRUE(Build().empty());
    const int item = VersionOf("item"), sound = VersionOf("sound");
    const std::string size =
        std::to_string(std::filesystem::file_size(Target / "assetbundles/Android/sound"));
    EXPECT_NE(List().find("sound," + std::to_string(sound) + ",Preload," + size + ',' + size + ',' + size +
                          ',' + size + '\n'),
              std::string::npos)
        << List();
    Write("bundles/item/item_2.svg", Square);
    EXPECT_TRUE(Build().empty());
    EXPECT_GT(VersionOf("item"), item);
    EXPECT_EQ(VersionOf("sound"), sound);
    std::filesystem::remove_all(Source / "bundles/sound");
    EXPECT_TRUE(Build().empty());
    EXPECT_EQ(List().find("sound"), std::string::npos);
    EXPECT_FALSE(std::filesystem::exists(Target / "assetbundles/Android/sound"));
}

} // namespace ContentBuildTests
