#include "engine/stage/Stage.h"

#include "engine/ProgramWide.h"
#include "engine/time/Timers.h"
#include "engine/time/Tween.h"

#include <gtest/gtest.h>

namespace StageTests {

using namespace Engine;

std::vector<std::string> s_calls;

class Recorder : public Component {
    COMPONENT(Recorder)
public:
    Ref<SceneObject> Link;
    std::vector<Ref<Recorder>> Others;
    int32_t Number = 0;

    void Note(const char* hook) { s_calls.push_back(Host().Name() + "." + hook); }
    void OnCreated() override { Note("created"); }
    void OnEnabled() override { Note("enabled"); }
    void OnStart() override { Note("start"); }
    void OnUpdate() override { Note("update"); }
    void OnLateUpdate() override { Note("late"); }
    void OnDisabled() override { Note("disabled"); }
    void OnDestroyed() override { Note("destroyed"); }
    void SetNumber(int number) { Number = number; }
};
COMPONENT_TYPE(Recorder, Component, FIELD("link", Link), FIELD("others", Others), FIELD("number", Number),
               OPERATION(SetNumber));

// Destroys its own object when it is disabled or destroyed, like a list that empties itself.
class Clearer : public Component {
    COMPONENT(Clearer)
public:
    void OnDisabled() override { Host().DestroyNow(); }
    void OnDestroyed() override {
        s_calls.push_back("destroyed");
        Host().DestroyNow();
    }
};
COMPONENT_TYPE(Clearer, Component);

class StageTest : public testing::Test {
protected:
    ~StageTest() override {
        EndProgram();
        s_calls.clear();
    }
    std::vector<std::string> Take() { return std::exchange(s_calls, {}); }
    using Calls = std::vector<std::string>;
};

TEST_F(StageTest, ComponentHooksRunInOrder) {
    SceneObject& a = SceneObject::Make("a");
    SceneObject& b = SceneObject::Make("b", a);
    b.AddComponent<Recorder>();
    EXPECT_EQ(Take(), (Calls{"b.created", "b.enabled"}));
    Stage::Current().Step(0.1f);
    EXPECT_EQ(Take(), (Calls{"b.start", "b.update", "b.late"}));
    a.SetActive(false);
    a.SetActive(false);
    EXPECT_EQ(Take(), (Calls{"b.disabled"}));
    Stage::Current().Step(0.1f);
    a.SetActive(true);
    EXPECT_EQ(Take(), (Calls{"b.enabled"}));
    const Ref<SceneObject> ref(b);
    a.Destroy();
    EXPECT_TRUE(ref);
    EXPECT_EQ(Take(), Calls{});
    Stage::Current().Step(0.1f);
    EXPECT_FALSE(ref);
    EXPECT_EQ(Take(), (Calls{"b.update", "b.late", "b.disabled", "b.destroyed"}));
}

TEST_F(StageTest, CallbacksCanBeAddedWhileOneRuns) {
    int sum = 0;
    Stage::Current().Join(Stage::Moment::Results, [&sum, own = 1] {
        for (int i = 0; i < 50; ++i) Stage::Current().Join(Stage::Moment::Results, [&sum] { sum += 10; });
        sum += own;
    });
    Stage::Current().Step(0.1f);
    EXPECT_EQ(sum, 501);
}

TEST_F(StageTest, ObjectMayBeDestroyedWhileItsCodeRuns) {
    SceneObject& object = SceneObject::Make("motion");
    Recorder& recorder = object.AddComponent<Recorder>();
    const Ref<Recorder> ref(recorder);
    Tweens::Call(&recorder, 0, [&recorder, &object] {
        object.DestroyNow();
        recorder.Number = 5;
        recorder.Host().SetActive(false);
    });
    Stage::Current().Step(0.1f);
    EXPECT_FALSE(ref);
}

TEST_F(StageTest, DestroyingAgainDuringDestructionIsSafe) {
    SceneObject& first = SceneObject::Make("first");
    first.AddComponent<Clearer>();
    const Ref<SceneObject> second = SceneObject::Make("second");
    Clearer& alone = second->AddComponent<Clearer>();
    Take();
    first.DestroyNow();
    EXPECT_EQ(Take(), (Calls{"destroyed"}));
    alone.Destroy();
    Stage::Current().Step(0.1f);
    EXPECT_EQ(Take(), (Calls{"destroyed"}));
    EXPECT_FALSE(second);
}

TEST_F(StageTest, CopiesLinkToTheirOwnChildren) {
    SceneObject& original = SceneObject::Make("card");
    SceneObject& child = SceneObject::Make("child", original);
    SceneObject& outside = SceneObject::Make("outside");
    Recorder& first = original.AddComponent<Recorder>();
    first.Link = child;
    first.Number = 3;
    first.Others = {child.AddComponent<Recorder>(), outside.AddComponent<Recorder>()};
    SceneObject& copy = original.Copy({});
    const Ref<Recorder> copied = copy.GetComponent<Recorder>();
    EXPECT_EQ(copied->Number, 3);
    EXPECT_EQ(copied->Link, copy.Find("child"));
    EXPECT_EQ(copied->Others.at(0), copy.Find("child")->GetComponent<Recorder>());
    EXPECT_EQ(copied->Others.at(1), outside.GetComponent<Recorder>());
    copy.Send("SetNumber", 8);
    EXPECT_EQ(copied->Number, 8);
    Take();
}

TEST_F(StageTest, HiddenOwnersKeepTheirTimersAndTweensButNotTheirRoutines) {
    SceneObject& object = SceneObject::Make("panel");
    Recorder& recorder = object.AddComponent<Recorder>();
    struct Local {
        static Routine Count(int* steps) {
            for (;;) {
                ++*steps;
                co_await NextFrame();
            }
        }
    };
    int steps = 0;
    int64_t ticks = 0, ticksInSight = 0;
    const RoutineHandle routine = recorder.StartRoutine(Local::Count(&steps));
    Timers::Every(&recorder, 0.25f, [&](int64_t tick) { ticks = tick + 1; });
    Timers::EveryWhileActive(recorder, 0.25f, [&](int64_t tick) { ticksInSight = tick + 1; });
    const Tween tween = Tweens::MoveLocalX(object, 10, 1).SetEase(Ease::Linear);
    Stage::Current().Step(0.25f);
    EXPECT_EQ(steps, 2);
    object.SetActive(false);
    EXPECT_FALSE(routine.IsRunning());
    EXPECT_FALSE(recorder.StartRoutine(Local::Count(&steps)).IsRunning());
    Stage::Current().Step(0.25f);
    Stage::Current().Step(0.25f);
    EXPECT_EQ(steps, 2);
    EXPECT_EQ(ticks, 3);
    EXPECT_EQ(ticksInSight, 1);
    EXPECT_FLOAT_EQ(object.LocalPosition().X, 7.5f);
    EXPECT_TRUE(tween.IsPlaying());
    object.SetActive(true);
    Stage::Current().Step(0.01f); // overdue as soon as it is visible again
    EXPECT_EQ(ticksInSight, 2);
    Stage::Current().Step(0.01f);
    EXPECT_EQ(ticksInSight, 2);
    Take();
}

// This must also work when the program ends, as the player can close the game's window at any moment.
TEST_F(StageTest, StoppedRoutinesRunTheirDestructors) {
    SceneObject& shade = SceneObject::Make("shade");
    Recorder& recorder = shade.AddComponent<Recorder>();
    struct Shown {
        Ref<SceneObject> Object;
        ~Shown() { Object->SetActive(false); }
    };
    struct Local {
        static Routine Rest() { co_await Seconds(9); }
        static Routine Show(Ref<SceneObject> object) {
            const Shown shown{object};
            co_await Seconds(9);
        }
        static Routine ShowForAMoment(Recorder* owner, Ref<SceneObject> object) {
            co_await NextFrame();
            owner->StartRoutine(Show(object)).Stop();
            owner->StartRoutine(Rest());
        }
    };
    Recorder& owner = SceneObject::Make("owner").AddComponent<Recorder>();
    owner.StartRoutine(Local::ShowForAMoment(&owner, shade));
    Stage::Current().Step(0.1f);
    EXPECT_FALSE(shade.IsActive());
    shade.SetActive(true);
    for (int count = 0; count < 2; ++count) {
        recorder.StartRoutine(Local::Rest());
        owner.StartRoutine(Local::Show(shade));
    }
    Take();
    EndProgram();
    EXPECT_EQ(Take().front(), "shade.disabled");
}

TEST_F(StageTest, AnchoredRectanglesFollowTheirParents) {
    SceneObject& parent = SceneObject::Make("parent");
    parent.SetSize({100, 50});
    SceneObject& child = SceneObject::Make("child", parent);
    child.SetAnchors({0, 0}, {1, 1});
    child.SetOffsets({10, 5}, {-20, -5});
    EXPECT_EQ(child.Size(), (Vector2{70, 40}));
    EXPECT_EQ(Vector2(child.LocalPosition()), (Vector2{-5, 0}));
    child.SetLocalPosition({0, 0});
    EXPECT_EQ(child.OffsetMin(), (Vector2{15, 5}));
    parent.SetLocalRotation({0, 180, 0});
    parent.SetLocalPosition({200, 0});
    child.SetLocalPosition({10, 0});
    EXPECT_NEAR(child.WorldPosition().X, 190, 0.001);
}

TEST_F(StageTest, TheOldSceneEndsBeforeTheNewOneBegins) {
    Scenes& scenes = Stage::Current().GetScenes();
    scenes.SetBuilder([](const std::string& name) {
        return [name](Scene& scene) { scene.AddRoot(name + " root").AddComponent<Recorder>(); };
    });
    scenes.Load("Title");
    Stage::Current().Step(0.1f);
    Take();
    const Scenes::Operation load = scenes.LoadInBackground("Home");
    load->SetActivationAllowed(false);
    for (int frame = 0; frame < 3; ++frame) Stage::Current().Step(0.1f);
    EXPECT_FLOAT_EQ(load->Progress(), 0.9f);
    Take();
    load->SetActivationAllowed(true);
    Stage::Current().Step(0.1f);
    EXPECT_EQ(Take(), (Calls{"Title root.disabled", "Title root.destroyed", "Home root.created",
                             "Home root.enabled", "Home root.start", "Home root.update", "Home root.late"}));
    EXPECT_EQ(scenes.LoadedNames(), Calls{"Home"});

    // An additional scene that is still loading is dropped when another scene replaces all others.
    const Scenes::Operation late = scenes.LoadInBackground("Shop", SceneLoadMode::Additional);
    scenes.Load("Home");
    for (int frame = 0; frame < 3; ++frame) Stage::Current().Step(0.1f);
    EXPECT_TRUE(late->IsDone());
    EXPECT_EQ(scenes.LoadedNames(), Calls{"Home"});
    EXPECT_TRUE(scenes.Unload("Home"));
    EXPECT_FALSE(scenes.Unload("Home"));
}

TEST_F(StageTest, ScenesAreReadInTheBackground) {
    Scenes& scenes = Stage::Current().GetScenes();
    scenes.SetBuilder([](const std::string& name) { return [name](Scene& scene) { scene.AddRoot(name); }; });
    std::function<void()> read;
    scenes.SetReader([&](const std::string&, std::function<void()> isRead) { read = std::move(isRead); });
    scenes.LoadInBackground("Home");
    scenes.Load("Shop", SceneLoadMode::Additional);
    for (int frame = 0; frame < 3; ++frame) Stage::Current().Step(0.1f);
    EXPECT_EQ(scenes.LoadedNames(), Calls{});
    read();
    Stage::Current().Step(0.1f);
    EXPECT_EQ(scenes.LoadedNames(), (Calls{"Home", "Shop"}));
}

} // namespace StageTests
