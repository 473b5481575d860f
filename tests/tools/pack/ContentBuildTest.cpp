#include "tools/pack/ContentBuild.h"

#include "SettingsCipher.h"
#include "engine/ProgramWide.h"
#include "engine/assets/Resources.h"
#include "engine/assets/TextAsset.h"
#include "engine/draw/Image.h"
#include "engine/stage/ObjectTemplate.h"
#include "engine/stage/Stage.h"
#include "tools/pack/Files.h"

#include <gtest/gtest.h>
#include <openssl/evp.h>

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
    std::vector<std::string> Build() {
        return Tools::ContentBuild({Source, Target, Root / "settings.yaml", Root / "store"}).Run();
    }
    std::string List() { return Tools::ReadFile(Target / "assetbundles/AssetBundleList.csv"); }
    int VersionOf(const std::string& bundle) {
        const std::string list = List();
        return std::stoi(list.substr(list.find(bundle + ',') + bundle.size() + 1));
    }

    const std::filesystem::path Root = std::filesystem::path(testing::TempDir()) / "content-build-test";
    const std::filesystem::path Source = Root / "content", Target = Root / "out";
};

TEST_F(ContentBuildTest, BuildsPicturesAndReportsBrokenOnesWithTheirLine) {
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
    EXPECT_EQ(Resources::NamesIn<Picture>("ui").size(), 1u);
    EXPECT_FALSE(Resources::Load<Picture>("words/hello"));
}

TEST_F(ContentBuildTest, BundleVersionRisesOnlyWithItsContent) {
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
    // An interrupted build may have changed a bundle without recording it.
    Tools::WriteFile(Target / "assetbundles/Android/sound", "made of a change that was taken back");
    EXPECT_TRUE(Build().empty());
    EXPECT_EQ(std::to_string(std::filesystem::file_size(Target / "assetbundles/Android/sound")), size);
    std::filesystem::remove_all(Source / "bundles/sound");
    EXPECT_TRUE(Build().empty());
    EXPECT_EQ(List().find("sound"), std::string::npos);
    EXPECT_FALSE(std::filesystem::exists(Target / "assetbundles/Android/sound"));
}

TEST_F(ContentBuildTest, ScenesLoadThePicturesThatTheyUse) {
    Write("builtin/ui/panel.svg", Square);
    Write("parts/Panel.yaml", "name: Panel\nwith: {Image: {sprite: ui/panel}}");
    Write("scenes/Title.yaml", "- {name: First, use: Panel}\n- {name: Second, use: Panel}");
    Write("bundles/card/card.svg", Square);
    Write("bundles/card/card.yaml", "{name: Card, with: {Image: {sprite: card}}}");
    EXPECT_EQ(Build(), std::vector<std::string>{});
    Resources::SetFolder(Target);
    Scene& scene = Stage::Current().GetScenes().Active();
    Resources::Load<ObjectTemplate>("scenes/Title")->MakeAll(scene);
    const Ref<Image> image = scene.Find("Second")->GetComponent<Image>();
    EXPECT_EQ(image->Sprite(), Resources::Load<Picture>("ui/panel"));
    EXPECT_TRUE(image->Sprite());

    const Ptr<Bundle> bundle = Bundle::Open(Target / "assetbundles/Android/card");
    const Ptr<ObjectTemplate> card = bundle->Load<ObjectTemplate>("card");
    bundle->Close();
    EXPECT_EQ(card->Make({}).GetComponent<Image>()->Sprite()->Size(), (Vector2{8, 4}));

    Write("parts/Panel.yaml", "name: Panel\nsize: [300, 200]");
    EXPECT_EQ(Build(), std::vector<std::string>{});
    Resources::SetFolder(Target);
    EXPECT_EQ(Resources::Load<ObjectTemplate>("scenes/Title")->Make({}).Size(), (Vector2{300, 200}));
}

// The game has its own code to decrypt settings. This test uses the library's cipher instead.
TEST_F(ContentBuildTest, EncryptsSettingsWithTheBuildsKey) {
    Tools::WriteFile(Root / "settings.yaml", "ServerName: 127.0.0.1\nPortHttp: 8484\nLog: true\n");
    EXPECT_TRUE(Build().empty());
    Resources::SetFolder(Target);
    const std::string asset(Resources::Load<TextAsset>("environment")->Text());
    EXPECT_EQ(asset.find("127.0.0.1"), std::string::npos);
    const size_t start = asset.rfind(':') + 1;
    const std::string text = asset.substr(start, asset.rfind('"') - start);
    const auto decode = [](std::string_view base64) {
        std::vector<unsigned char> bytes(base64.size());
        const int size = EVP_DecodeBlock(bytes.data(), reinterpret_cast<const unsigned char*>(base64.data()),
                                         static_cast<int>(base64.size()));
        bytes.resize(static_cast<size_t>(size) - (base64.ends_with("==")  ? 2
                                                  : base64.ends_with('=') ? 1
                                                                          : 0));
        return bytes;
    };
    const std::vector<unsigned char> enciphered = decode(text);
    std::string plain(enciphered.size() + 16, '\0');
    EVP_CIPHER_CTX* cipher = EVP_CIPHER_CTX_new();
    int length = 0, rest = 0;
    EVP_DecryptInit_ex(cipher, EVP_aes_256_cbc(), nullptr, decode(SettingsCipher::Key).data(),
                       decode(SettingsCipher::Vector).data());
    EVP_DecryptUpdate(cipher, reinterpret_cast<unsigned char*>(plain.data()), &length, enciphered.data(),
                      static_cast<int>(enciphered.size()));
    EXPECT_EQ(EVP_DecryptFinal_ex(cipher, reinterpret_cast<unsigned char*>(plain.data()) + length, &rest), 1);
    EVP_CIPHER_CTX_free(cipher);
    plain.resize(static_cast<size_t>(length + rest));
    EXPECT_EQ(plain, R"({"ServerName":"127.0.0.1","PortHttp":8484,"Log":true})");
}

} // namespace ContentBuildTests
