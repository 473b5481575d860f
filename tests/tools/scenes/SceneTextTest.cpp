#include "tools/scenes/SceneText.h"

#include "engine/ProgramWide.h"
#include "engine/assets/Bundle.h"
#include "engine/assets/TextAsset.h"
#include "engine/stage/BoundCall.h"
#include "engine/stage/ObjectTemplate.h"
#include "engine/stage/Stage.h"

#include <gtest/gtest.h>

#include <fstream>

namespace SceneTextTests {

using namespace Engine;

class Sign : public Component {
    COMPONENT(Sign)
public:
    std::string Text;
    float Size = 10;
    Colour Tint;
    Ref<Sign> Partner;
    std::vector<Ref<SceneObject>> Places;
    std::vector<BoundCall> Clicks;
    Ptr<TextAsset> Note;
    void OnPress(int number) { Pressed += number; }
    int Pressed = 0;
};
COMPONENT_TYPE(Sign, Component, FIELD("text", Text), FIELD("size", Size), FIELD("tint", Tint),
               OPTIONAL_FIELD("partner", Partner), OPTIONAL_FIELD("places", Places), FIELD("clicks", Clicks),
               OPTIONAL_FIELD("note", Note), OPERATION(OnPress));

class SceneTextTest : public testing::Test {
protected:
    SceneTextTest() {
        std::filesystem::create_directories(m_folder / "parts");
        Write("parts/Button.yaml", R"(
name: Button
size: [200, 60]
with: {Sign: {text: none, size: 24}}
children: [{name: Label, with: {Sign: {text: label}}}]
)");
    }
    ~SceneTextTest() override {
        EndProgram();
        std::filesystem::remove_all(m_folder);
    }
    void Write(const std::string& name, const std::string& text) { std::ofstream(m_folder / name) << text; }
    Ptr<ObjectTemplate> Read(std::string_view packed) {
        PackWriter writer("sample");
        writer.Add("scene", "template", StoredBytes::Make(std::as_bytes(std::span(packed))));
        writer.Add("note", "text", StoredBytes::Make(std::as_bytes(std::span("two"))));
        m_bundle = Bundle::Open("sample", SharedBytes(writer.Write()));
        return m_bundle->Load<ObjectTemplate>("scene");
    }
    Ptr<ObjectTemplate> Load(const std::string& text) {
        Write("scene.yaml", text);
        const std::string packed = Tools::SceneText(m_folder / "parts").Pack(m_folder / "scene.yaml");
        return Read(packed);
    }

private:
    Ptr<Bundle> m_bundle;
    std::filesystem::path m_folder =
        std::filesystem::temp_directory_path() / ("velmora-scene-" + std::to_string(getpid()));
};

TEST_F(SceneTextTest, PartsCanBeChangedWhereTheyAreUsed) {
    const Ptr<ObjectTemplate> scene = Load(R"(
name: Panel
anchor: stretch
edges: [10, 20, 30, 40]
children:
  - name: Buy
    use: Button
    at: [5, -6]
    change: {Label: {with: {Sign: {text: "007", tint: "#ff000080"}}}}
    with: {Sign: {partner: Label, places: [.., /Panel/Buy], clicks: [{target: /Panel/Buy, call: OnPress, number: 3}]}}
)");
    EXPECT_TRUE(scene->FindProblems().empty()) << scene->FindProblems().at(0);
    SceneObject& parent = SceneObject::Make("canvas");
    parent.SetSize({1000, 750});
    SceneObject& panel = scene->Make(parent);
    EXPECT_EQ(panel.Size(), (Vector2{960, 690}));
    const Ref<Sign> buy = panel.Find("Buy")->GetComponent<Sign>();
    EXPECT_EQ(buy->Text, "none");
    EXPECT_EQ(buy->Host().AnchoredPosition(), (Vector2{5, -6}));
    EXPECT_EQ(buy->Partner->Text, "007");
    EXPECT_FLOAT_EQ(buy->Partner->Tint.A, 128.0f / 255);
    EXPECT_EQ(buy->Places.at(0), Ref<SceneObject>(panel));
    PerformAll(buy->Clicks);
    EXPECT_EQ(buy->Pressed, 3);
}

class LargeSign : public Sign {
    COMPONENT(LargeSign)
};
COMPONENT_TYPE(LargeSign, Sign);

TEST_F(SceneTextTest, ComponentsCanReplaceOthersAndKeepTheirValues) {
    const Ptr<ObjectTemplate> scene = Load(R"(
name: Buy
use: Button
with: {LargeSign: {instead: Sign, size: 48, clicks: []}}
)");
    const SceneObject& buy = scene->Make({});
    ASSERT_EQ(buy.Components().size(), 1u);
    const Ref<LargeSign> sign = buy.GetComponent<LargeSign>();
    EXPECT_EQ(sign->Text, "none");
    EXPECT_EQ(sign->Size, 48);
}

TEST_F(SceneTextTest, ANodeHoldsSeveralComponentsOfOneClass) {
    const Ptr<ObjectTemplate> scene = Load(R"(
name: Post
with: {Sign: {text: one, clicks: []}, Sign 2: {text: two, clicks: [], note: note}}
)");
    const SceneObject& post = scene->Make({});
    ASSERT_EQ(post.Components().size(), 2u);
    const auto& second = dynamic_cast<const Sign&>(*post.Components()[1]);
    EXPECT_EQ(second.Text, "two");
    EXPECT_TRUE(second.Note);
}

TEST_F(SceneTextTest, EachProblemNamesItsPlace) {
    const Ptr<ObjectTemplate> scene = Load(R"(
name: Panel
colour: red
with: {Sign: {partner: Missing, sise: 3}, Nothing: {}}
)");
    const std::vector<std::string> problems = scene->FindProblems();
    ASSERT_EQ(problems.size(), 4u);
    EXPECT_EQ(problems[0], "scene scene:Panel: unknown key colour");
    EXPECT_EQ(problems[3], "scene scene:Panel: there is no matching object or component at Missing");
}

TEST_F(SceneTextTest, ErrorsNameFileLineAndReason) {
    for (const auto& [text, reason] : std::vector<std::pair<std::string, std::string>>{
             {"name: A\nchildren:\n  - {use: Nowhere}", "scene.yaml:3: there is no part Nowhere"},
             {"name: A\nchildren:\n  - {at: [1, 2]}", "scene.yaml:3: a node needs a name"},
             {"name: [", "scene.yaml:1: "},
         }) {
        try {
            Load(text);
            ADD_FAILURE() << text;
        } catch (const Tools::SourceError& error) {
            EXPECT_NE(std::string(error.what()).find(reason), std::string::npos) << error.what();
        }
    }
    EXPECT_FALSE(Read(R"([{"name": 3}, 4])"));
}

} // namespace SceneTextTests
