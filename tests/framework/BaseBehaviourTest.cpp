#include "framework/BaseBehaviour.h"

#include "engine/data/JsonRecord.h"
#include "engine/draw/OpacityGroup.h"
#include "engine/input/InputDispatcher.h"
#include "framework/ComponentUtils.h"
#include "framework/EventSystemUtils.h"
#include "framework/GameBaseContext.h"
#include "framework/GameBaseView.h"
#include "framework/RootBaseContext.h"
#include "framework/TransformExtension.h"
#include "framework/UDictionary.h"

#include <gtest/gtest.h>

namespace BehaviourTests {

using namespace Engine;

std::string s_steps;

class TownContext : public Core::GameBaseContext<TownContext> {
    COMPONENT(TownContext)
public:
    void Init() override { s_steps += "init "; }
    void StartCommand() override { s_steps += "start "; }
    void UpdateCommand() override { s_steps += "update "; }
    void LateUpdateCommand() override { s_steps += "late "; }
    void NotifyDestroy() override { s_steps += "destroy "; }
};
COMPONENT_TYPE(TownContext, Core::BaseBehaviour);

class LastingContext : public Core::RootBaseContext<LastingContext> {
    COMPONENT(LastingContext)
};
COMPONENT_TYPE(LastingContext, Core::ApplicationUtils);

class BaseBehaviourTest : public testing::Test {
protected:
    BaseBehaviourTest() { SceneObject::Make("input").AddComponent<Gui::EventSystemUtils>(); }
    ~BaseBehaviourTest() override { EndProgram(); }

    bool IsInputOn() const { return InputDispatcher::Instance().IsOn(); }
    void Pass(float seconds) { Stage::Current().Step(seconds); }

    SceneObject& m_window = SceneObject::Make("window");
    Core::BaseBehaviour& m_behaviour = SceneObject::Make("screen").AddComponent<Core::BaseBehaviour>();
};

TEST_F(BaseBehaviourTest, PopupsBlockInputWhileAnimating) {
    m_window.SetActive(false);
    int calls = 0;
    m_behaviour.OpenPopupWindow(m_window, [&] { ++calls; });
    EXPECT_TRUE(m_window.IsActive());
    EXPECT_EQ(m_window.LocalScale(), Vector3());
    EXPECT_FALSE(IsInputOn());
    Pass(0.2f);
    EXPECT_FALSE(IsInputOn());
    Pass(0.2f);
    EXPECT_TRUE(IsInputOn());
    EXPECT_EQ(m_window.LocalScale(), Vector3(1, 1, 0));
    EXPECT_EQ(calls, 1);

    m_behaviour.ClosePopupWindowWithoutEventSystem(m_window, [&] { ++calls; });
    Pass(0.3f);
    EXPECT_EQ(calls, 2);
    EXPECT_FALSE(IsInputOn());
    EXPECT_TRUE(m_window.IsActive());
    EXPECT_EQ(m_window.LocalScale(), Vector3());

    Gui::EventSystemUtils::Instance()->SetEventSystem(true);
    const Tween killed = m_behaviour.OpenPopupWindow(m_window, [&] { ++calls; });
    Tween(killed).Kill();
    Pass(1);
    EXPECT_TRUE(IsInputOn());
    EXPECT_EQ(calls, 2);

    m_behaviour.ClosePopupWindow(m_window, [&] { ++calls; });
    m_behaviour.Host().Destroy();
    Pass(0.1f);
    Pass(0.2f);
    EXPECT_TRUE(IsInputOn());
    EXPECT_EQ(calls, 2);
}

TEST_F(BaseBehaviourTest, FadesAndSlidesWaitForTheirDelay) {
    auto& group = m_window.AddComponent<OpacityGroup>();
    m_behaviour.FadeOutCanvas(group, 1, 2);
    m_behaviour.CloseSlideSideMenu(m_window, 100, 1, 4);
    Pass(2);
    EXPECT_FLOAT_EQ(group.Alpha(), 0.5f);
    EXPECT_FLOAT_EQ(m_window.LocalPosition().X, 25);
    EXPECT_FALSE(IsInputOn());
    Pass(1);
    EXPECT_FALSE(IsInputOn()); // one is over, the other still runs
    Pass(2);
    EXPECT_TRUE(IsInputOn());
}

TEST_F(BaseBehaviourTest, GuardedListenersIgnoreClicksWhileInputIsOff) {
    Event<> click;
    int calls = 0;
    const auto lockOut = [&] {
        ++calls;
        Gui::EventSystemUtils::Instance()->SetEventSystem(false);
    };
    Gui::UiEventExtensions::AddListenerCheckEventSystem(click, m_window, lockOut);
    Gui::UiEventExtensions::AddListenerCheckEventSystem(click, m_window, lockOut);
    click.Fire();
    click.Fire();
    EXPECT_EQ(calls, 1);
    Gui::EventSystemUtils::Instance()->SetEventSystem(true);
    click.Fire();
    EXPECT_EQ(calls, 2);
}

TEST_F(BaseBehaviourTest, ContextHooksRunInOrder) {
    s_steps.clear();
    EXPECT_FALSE(TownContext::Instance());
    SceneObject& root = SceneObject::Make("town");
    TownContext& context = root.AddComponent<TownContext>();
    EXPECT_EQ(TownContext::Instance().Get(), &context);
    Pass(0.1f);
    context.ActiveScene(false);
    Pass(0.1f);
    root.Destroy();
    Pass(0.1f);
    EXPECT_EQ(s_steps, "init start update late destroy ");
    EXPECT_FALSE(TownContext::Instance());
    EXPECT_EQ(SceneObject::Make("boot").AddComponent<LastingContext>().GetUserDisplayId(), std::nullopt);
}

TEST_F(BaseBehaviourTest, SceneObjectHelpersAcceptNull) {
    using Core::ComponentUtils;
    ComponentUtils::SafeSetActive(Ref<SceneObject>(), true);
    ComponentUtils::SafeSetActive(Ref<OpacityGroup>(), true);
    EXPECT_FALSE(ComponentUtils::SafeFindChild({}, "a"));
    EXPECT_FALSE(ComponentUtils::SafeGetComponent<OpacityGroup>(m_window));
    SceneObject::Make("a", m_window);
    SceneObject::Make("b", m_window);
    ComponentUtils::DisableChildObject(m_window, false);
    EXPECT_FALSE(m_window.Child(1).IsActive());
    ComponentUtils::DestroyChildObject(m_window);
    EXPECT_EQ(m_window.ChildCount(), 2u);
    ComponentUtils::DestroyImmediateChildObject(m_window);
    EXPECT_EQ(m_window.ChildCount(), 0u);
}

TEST_F(BaseBehaviourTest, SavesAndRestoresTransforms) {
    SceneObject& parent = SceneObject::Make("parent");
    parent.SetLocalScale(2);
    parent.SetLocalRotation({0, 0, 90});
    SceneObject& child = SceneObject::Make("child", parent);
    child.SetWorldPosition({10, 20});
    const Core::StoreTransform noted = Core::TransformSerializationExtension::Save(child).AllWorld();
    Core::TransformExtension::Reset(child, false);
    EXPECT_EQ(child.LocalScale(), Vector3(0.5f, 0.5f, 0.5f));
    EXPECT_EQ(child.LocalRotation(), Vector3(0, 0, -90));
    Core::TransformSerializationExtension::Load(child, noted).AllWorld();
    EXPECT_NEAR(child.WorldPosition().X, 10, 1e-4);
    EXPECT_EQ(child.LocalRotation(), Vector3());
    EXPECT_EQ(child.LocalScale(), Vector3(1, 1, 1));
}

TEST(UDictionaryTest, SerialisesKeysAndValuesAsTwoLists) {
    Core::UDictionaryIntString read;
    ReadJson(Json::Parse(R"({"m_keys":[1,2,1,4],"m_values":["a","b","c"]})"),
             Core::UDictionaryIntString::Type, &read);
    read.OnAfterDeserialize();
    EXPECT_EQ(read.size(), 2u);
    EXPECT_EQ(read.at(1), "c");
    read[3] = "d";
    read.OnBeforeSerialize();
    read.erase(3);
    read.OnBeforeSerialize(); // writes the current entries, not those of the last time
    EXPECT_EQ(ToJson(read).ToText(), R"({"m_keys":[1,2],"m_values":["c","b"]})");
}

} // namespace BehaviourTests
