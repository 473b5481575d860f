#include "ui/AssetSlot.h"

#include "engine/ProgramWide.h"
#include "engine/assets/TextAsset.h"
#include "engine/stage/SceneObject.h"

#include <gtest/gtest.h>

namespace AssetSlotTests {

using Engine::TextAsset;

// Delivers an asset only when the test calls Answer().
class SlowBundles : public Core::IAssetBundles {
public:
    void LoadAssetBundle(const std::string&, Done, Done) override {}
    void GetAsset(const std::string&, const std::string& asset, const Engine::AssetKind&, AssetDone success,
                  Done) override {
        Asked.push_back({asset, std::move(success)});
    }
    void GetAssetFromLocal(const std::string&, const std::string&, const Engine::AssetKind&, AssetDone,
                           Done) override {}
    bool ContainsLocalFiles(const std::string&) const override { return true; }
    void UnloadAsset(const std::string& bundle) override { Unloaded += bundle; }
    void UnloadAssetWithDependencies(const std::string&) override {}
    void UnloadUnusedAssets() override {}

    void Answer(size_t request) {
        Asked[request].Success(Engine::MakePtr<TextAsset>(Asked[request].Asset, Engine::SharedBytes()));
    }

    struct Request {
        std::string Asset;
        AssetDone Success;
    };
    std::vector<Request> Asked;
    std::string Unloaded;
};

class Frame : public Engine::Component {
    COMPONENT(Frame)
public:
    void Show(const std::string& name) {
        m_place.Show(
            name, {},
            [this](const Engine::Ptr<TextAsset>& asset) {
                Seen += asset ? asset->Name() : "-";
                m_held = asset;
            },
            [this] { Seen += '!'; });
    }
    std::string Seen;

private:
    Gui::AssetSlot<TextAsset> m_place{*this};
    Engine::Ptr<TextAsset> m_held;
};
COMPONENT_TYPE(Frame, Engine::Component);

class AssetSlotTest : public testing::Test {
protected:
    AssetSlotTest() { Core::IAssetBundles::SetCurrent(Bundles); }
    ~AssetSlotTest() override { Engine::EndProgram(); }

    Engine::Ptr<SlowBundles> Bundles = Engine::MakePtr<SlowBundles>();
    Frame& Place = Engine::SceneObject::Make("place").AddComponent<Frame>();
};

TEST_F(AssetSlotTest, ShowsOnlyTheLastRequestedAsset) {
    Place.Show("a");
    Place.Show("b");
    Bundles->Answer(1);
    Bundles->Answer(0);
    EXPECT_EQ(Place.Seen, "--b!");
    Place.Show("b"); // already shown
    EXPECT_EQ(Place.Seen, "--b!!");
    Place.Show("a");
    Place.Show("a");
    Bundles->Answer(2);
    Bundles->Answer(3);
    EXPECT_EQ(Place.Seen, "--b!!--a!");
}

TEST_F(AssetSlotTest, RequestsMissingAssetsAgain) {
    Place.Show("a");
    Place.Show("a"); // requested again, as not every failed download is reported
    Bundles->Asked[1].Success(nullptr);
    Place.Show("a");
    Bundles->Answer(2);
    EXPECT_EQ(Place.Seen, "---a!");
}

TEST_F(AssetSlotTest, UnloadsAssetsThatArriveAfterClosing) {
    Place.Show("a");
    Place.Host().DestroyNow();
    Bundles->Answer(0);
    EXPECT_EQ(Bundles->Unloaded, "a");
}

} // namespace AssetSlotTests
