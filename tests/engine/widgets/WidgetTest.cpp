#include "engine/ProgramWide.h"
#include "engine/animation/Animator.h"
#include "engine/draw/Canvas.h"
#include "engine/draw/Image.h"
#include "engine/draw/Renderer.h"
#include "engine/draw/Screen.h"
#include "engine/input/InputDispatcher.h"
#include "engine/platform/Platform.h"
#include "engine/stage/Stage.h"
#include "engine/time/Clock.h"
#include "engine/time/Tween.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/InputField.h"
#include "engine/widgets/LayoutGroup.h"
#include "engine/widgets/ScrollView.h"
#include "engine/widgets/Toggle.h"

#include <gtest/gtest.h>

namespace {

using namespace Engine;

class WidgetTest : public testing::Test {
protected:
    WidgetTest() {
        Screen::Resize(1334, 750);
        Renderer::Instance().SetDrawing(false);
        InputDispatcher::Instance();
        Base.AddComponent<Canvas>();
    }
    ~WidgetTest() override { EndProgram(); }

    template <class Widget>
    Widget& Add(const std::string& name, Vector2 at, Vector2 size, Ref<SceneObject> parent = {}) {
        SceneObject& object = SceneObject::Make(name, parent ? parent : Ref<SceneObject>(Base));
        object.SetSize(size);
        object.SetAnchoredPosition(at);
        object.AddComponent<Image>();
        return object.AddComponent<Widget>();
    }
    static void Link(Component& from, std::string_view key, Object& to) {
        const Field* member = from.GetType().FindMember(key);
        member->Type->SetLink(reinterpret_cast<std::byte*>(&from) + member->Offset, &to);
    }
    ScrollView& AddScrollView() {
        ScrollView& view = Add<ScrollView>("view", {0, 0}, {300, 400});
        SceneObject& content = SceneObject::Make("content", view.Host());
        content.SetAnchors({0, 1}, {1, 1});
        content.SetPivot({0.5f, 1});
        content.SetSizeDelta({0, 1000});
        Link(view, "content", content);
        return view;
    }
    // Places are relative to the screen's centre, as for widgets.
    static Vector2 OnScreen(Vector2 place) { return {place.X + 667, place.Y + 375}; }
    void Frame(float seconds = 0.02f) { Stage::Current().Step(seconds); }
    void Tap(Vector2 place) {
        InputDispatcher::Instance().Press(0, OnScreen(place));
        InputDispatcher::Instance().Release(0);
        Frame();
    }

    SceneObject& Base = SceneObject::Make("canvas");
};

TEST_F(WidgetTest, HandlersAddedDuringAClickRunFromTheNextOne) {
    Button& yes = Add<Button>("yes", {0, 0}, {200, 80});
    std::string answers;
    Clock::SetTimeScale(0);
    yes.Clicked.Add(&yes, [&, kept = std::string("first")] {
        yes.Clicked.RemoveAll();
        yes.Clicked.Add(&yes, [&] { answers += "second"; });
        answers += kept;
    });
    Tap({10, 10});
    EXPECT_EQ(answers, "first");
    Tap({10, 10});
    EXPECT_EQ(answers, "firstsecond");
}

TEST_F(WidgetTest, SecondFingerCannotClickThroughANewWindow) {
    Button& first = Add<Button>("first", {-200, 0}, {200, 80});
    Button& second = Add<Button>("second", {200, 0}, {200, 80});
    SceneObject& window = Add<Button>("window", {0, 0}, {1000, 600}).Host();
    window.SetActive(false);
    int clicks = 0;
    first.Clicked.Add(&first, [&] { window.SetActive(true); });
    second.Clicked.Add(&second, [&] { ++clicks; });
    InputDispatcher::Instance().Press(0, OnScreen({-200, 0}));
    InputDispatcher::Instance().Press(1, OnScreen({200, 0}));
    Frame();
    InputDispatcher::Instance().Release(0);
    InputDispatcher::Instance().Release(1);
    Frame();
    EXPECT_TRUE(window.IsActive());
    EXPECT_EQ(clicks, 0);
}

TEST_F(WidgetTest, ButtonMovingUnderARestingFingerIsClicked) {
    struct Case {
        const char* What;
        Vector2 Moved;
        float Scale;
        Vector2 Finger;
        int Clicks;
    };
    // The finger comes down near the right edge.
    for (const Case& move :
         {Case{"the button shrinks", {}, 0.93f, {}, 1}, Case{"the button slides in", {-150, 40}, 1, {}, 1},
          Case{"the finger trembles at the edge of the shrinking button", {}, 0.93f, {5, 3}, 1},
          Case{"the finger leaves the button", {}, 1, {12, 0}, 0},
          Case{"the finger leaves the button as it slides in", {-150, 40}, 1, {12, 0}, 0}}) {
        Button& button = Add<Button>("button", {0, 0}, {200, 80});
        int clicks = 0;
        button.Clicked.Add(&button, [&] { ++clicks; });
        InputDispatcher::Instance().Press(0, OnScreen({98, 0}));
        Frame();
        button.Host().SetAnchoredPosition(move.Moved);
        button.Host().SetLocalScale(move.Scale);
        InputDispatcher::Instance().Move(0, OnScreen(Vector2{98, 0} + move.Finger));
        Frame();
        InputDispatcher::Instance().Release(0);
        Frame();
        EXPECT_EQ(clicks, move.Clicks) << move.What;
        button.Host().Destroy();
        Frame();
    }
}

TEST_F(WidgetTest, DisablingInputCancelsPressesInProgress) {
    Button& button = Add<Button>("button", {0, 0}, {200, 80});
    int clicks = 0;
    button.Clicked.Add(&button, [&] { ++clicks; });
    InputDispatcher::Instance().Press(0, OnScreen({0, 0}));
    Frame();
    InputDispatcher::Instance().SetOn(false);
    InputDispatcher::Instance().Release(0);
    Frame();
    InputDispatcher::Instance().SetOn(true);
    Frame();
    EXPECT_EQ(clicks, 0);
    button.SetInteractable(false);
    Tap({0, 0});
    EXPECT_EQ(clicks, 0);
    button.Press();
    EXPECT_EQ(clicks, 1);
}

TEST_F(WidgetTest, ButtonStatesTriggerItsAnimator) {
    Button& button = Add<Button>("button", {0, 0}, {200, 80});
    Animator& animator = button.Host().AddComponent<Animator>();
    animator.SetController(MakePtr<AnimatorController>("press", R"({"start": "Still",
        "ways": {"Pressed": "Press", "Normal": "Rise", "Disabled": "Off"},
        "states": {"Still": {}, "Press": {}, "Rise": {}, "Off": {}}})"));
    Frame();
    for (int round = 0; round < 2; ++round) {
        InputDispatcher::Instance().Press(0, OnScreen({0, 0}));
        Frame();
        EXPECT_TRUE(animator.IsIn("Press"));
        InputDispatcher::Instance().Release(0);
        Frame();
        EXPECT_TRUE(animator.IsIn("Rise"));
    }
    button.SetInteractable(false);
    Frame();
    EXPECT_TRUE(animator.IsIn("Off"));
}

TEST_F(WidgetTest, ScrollViewTakesOverDragsFromItsButtons) {
    ScrollView& view = AddScrollView();
    SceneObject& content = view.Content();
    Button& button = Add<Button>("button", {0, 0}, {300, 100}, content);
    button.Host().SetAnchors({0.5f, 1}, {0.5f, 1});
    button.Host().SetAnchoredPosition({0, -50});
    int clicks = 0;
    button.Clicked.Add(&button, [&] { ++clicks; });
    Tap({0, 150});
    EXPECT_EQ(clicks, 1);
    EXPECT_EQ(view.VerticalPosition(), 1);

    InputDispatcher::Instance().Press(0, OnScreen({0, 150}));
    Frame();
    InputDispatcher::Instance().Move(0, OnScreen({0, 300}));
    Frame();
    EXPECT_NEAR(view.VerticalPosition(), 0.75f, 0.001f);
    InputDispatcher::Instance().Move(0, OnScreen({0, 150}));
    InputDispatcher::Instance().Release(0);
    Frame();
    EXPECT_EQ(clicks, 1);
    view.SetVerticalPosition(0);
    EXPECT_FLOAT_EQ(content.AnchoredPosition().Y, 600);
}

TEST_F(WidgetTest, NearMissesHitSmallButtonsUnlessAnotherWidgetIsHit) {
    ScrollView& list = AddScrollView(); // its right edge is at 150
    std::string taps;
    const auto add = [&](const std::string& name, Vector2 at, Ref<SceneObject> parent = {}) -> SceneObject& {
        Button& button = Add<Button>(name, at, {40, 40}, parent);
        button.Host().GetComponent<Image>()->SetReach({10, 10});
        button.Clicked.Add(&button, [&taps, name] { taps = name; });
        return button.Host();
    };
    add("first", {175, 0});
    add("second", {223, 0});
    add("listed", {}, list.Content()).SetAnchors({0.5f, 0.95f}, {0.5f, 0.95f});
    struct Case {
        Vector2 Place;
        const char* Tapped;
    };
    for (const Case& tap : {Case{{175, 28}, "first"}, Case{{175, 32}, ""}, Case{{152, 0}, "first"},
                            Case{{148, 0}, ""}, // inside the list, which can be dragged
                            Case{{194, 0}, "first"}, Case{{197, 0}, "first"}, Case{{201, 0}, "second"},
                            Case{{0, 178}, "listed"}}) {
        taps.clear();
        Tap(tap.Place);
        EXPECT_EQ(taps, tap.Tapped) << tap.Place.X << ' ' << tap.Place.Y;
    }
}

TEST_F(WidgetTest, ButtonsThatHaveYetToGrowLeaveTouchesToOthers) {
    Button& grown = Add<Button>("grown", {-200, 0}, {200, 80});
    Button& later = Add<Button>("later", {200, 0}, {200, 80}); // in front
    later.Host().SetLocalScale(0);
    std::string taps;
    grown.Clicked.Add(&grown, [&] { taps += "grown "; });
    later.Clicked.Add(&later, [&] { taps += "later "; });
    Tap({-200, 0});
    Tap({0, 300});
    later.Host().SetLocalScale(1);
    Tap({200, 0});
    EXPECT_EQ(taps, "grown later ");
}

TEST_F(WidgetTest, ScrollingContinuesAfterASwipeAndMovesTheBar) {
    ScrollView& view = AddScrollView();
    ScrollBar& bar = Add<ScrollBar>("bar", {200, 0}, {20, 400});
    Link(view, "verticalBar", bar);
    view.OnCreated();
    InputDispatcher::Instance().Press(0, OnScreen({0, 0}));
    for (float y = 20; y <= 100; y += 20) {
        InputDispatcher::Instance().Move(0, OnScreen({0, y}));
        Frame();
    }
    InputDispatcher::Instance().Release(0);
    Frame();
    const float released = view.VerticalPosition();
    for (int frame = 0; frame < 10; ++frame) Frame();
    EXPECT_LT(view.VerticalPosition(), released - 0.1f);
    EXPECT_EQ(bar.Value(), view.VerticalPosition());
    bar.SetValue(1);
    EXPECT_EQ(view.VerticalPosition(), 1);
}

TEST_F(WidgetTest, WheelScrollsAListThatHasOpenedBelowTheMouseToItsEnd) {
    InputDispatcher::Instance().Move(Pointer::Mouse, OnScreen({0, 0}));
    Frame();
    const ScrollView& view = AddScrollView(); // its content is 600 units longer
    const auto placeAfterTurning = [&](float steps) {
        InputDispatcher::Instance().TurnWheel({0, -steps});
        Frame();
        return view.Content().AnchoredPosition().Y;
    };
    EXPECT_EQ(placeAfterTurning(2), 120);
    EXPECT_EQ(placeAfterTurning(50), 600);
}

// If the content kept scrolling, the row would be elsewhere by the time the finger is lifted.
TEST_F(WidgetTest, TouchStopsScrollingContentAndClicks) {
    ScrollView& view = AddScrollView();
    int clicks = 0;
    for (int row = 0; row < 20; ++row) {
        Button& button =
            Add<Button>("row", {0, 475 - 50.0f * static_cast<float>(row)}, {300, 50}, view.Content());
        button.Clicked.Add(&button, [&] { ++clicks; });
    }
    InputDispatcher::Instance().Press(0, OnScreen({0, -100}));
    for (float y = -60; y <= 100; y += 40) {
        InputDispatcher::Instance().Move(0, OnScreen({0, y}));
        Frame();
    }
    InputDispatcher::Instance().Release(0);
    Frame();
    InputDispatcher::Instance().Press(0, OnScreen({0, 0}));
    for (int frame = 0; frame < 5; ++frame) Frame();
    InputDispatcher::Instance().Release(0);
    Frame();
    EXPECT_EQ(clicks, 1);
}

TEST_F(WidgetTest, ToggleGroupTurnsOffTheOldToggleFirst) {
    ToggleGroup& group = Base.AddComponent<ToggleGroup>();
    std::string told;
    std::vector<Toggle*> toggles;
    for (int index = 0; index < 2; ++index) {
        Toggle& toggle = Add<Toggle>("toggle", {index * 100.0f, 0}, {80, 80});
        toggle.SetGroup(group);
        toggle.Changed.Add(&toggle,
                           [&told, index](bool on) { told += std::to_string(index) + (on ? "+" : "-"); });
        toggles.push_back(&toggle);
    }
    toggles[0]->SetOn(true);
    Tap({100, 0});
    Tap({100, 0});
    EXPECT_EQ(told, "0+0-1+");
    EXPECT_EQ(group.Chosen().Get(), toggles[1]);
}

TEST_F(WidgetTest, InputFieldFiltersAndLimitsTypedText) {
    InputField& field = Add<InputField>("name", {0, 0}, {300, 60});
    field.SetLengthLimit(3);
    field.AddFilter(
        [](const std::string&, size_t, char32_t character) { return character == ' ' ? 0 : character; });
    int changes = 0;
    field.Changed.Add(&field, [&](const std::string& text) {
        ++changes;
        field.SetText(text);
    });
    Tap({0, 0});
    InputDispatcher::Instance().Type("あ い😀");
    EXPECT_EQ(field.Text(), "あい");
    InputDispatcher::Instance().PressKey(Engine::InputDispatcher::TextKey::Erase);
    EXPECT_EQ(field.Text(), "あ");
    EXPECT_EQ(changes, 2);
    EXPECT_TRUE(field.Host().Find("name Input Caret"));

    std::string submitted;
    field.Submitted.Add(&field, [&](const std::string& text) { submitted = text; });
    Tap({400, 0});
    EXPECT_FALSE(InputDispatcher::Instance().HasFocus());
    EXPECT_EQ(submitted, ""); // leaving the field doesn't submit it
    Tap({0, 0});
    InputDispatcher::Instance().PressKey(Engine::InputDispatcher::TextKey::Submit);
    EXPECT_FALSE(InputDispatcher::Instance().HasFocus());
    EXPECT_EQ(submitted, "あ");

    Tap({0, 0});
    field.Host().SetActive(false); // as when a button closes its window but leaves it the focus
    InputDispatcher::Instance().Type("い");
    EXPECT_EQ(field.Text(), "あ");
}

TEST_F(WidgetTest, InputFieldSupportsEditingKeysAndClipboard) {
    using enum InputDispatcher::TextKey;
    struct Desk : Platform {
        std::string Clipboard() const override { return Copied; }
        void SetClipboard(const std::string& text) override { Copied = text; }
        std::string Copied;
    };
    Platform::SetCurrent(std::make_shared<Desk>());
    InputField& field = Add<InputField>("first", {0, 100}, {300, 60});
    InputField& next = Add<InputField>("second", {0, 0}, {300, 60});
    Label& label = SceneObject::Make("text", field.Host()).AddComponent<Label>();
    Link(field, "label", label);
    field.SetLengthLimit(6);
    InputDispatcher& dispatcher = InputDispatcher::Instance();
    const auto press = [&](std::initializer_list<InputDispatcher::TextKey> keys, bool isSelecting = false) {
        for (const InputDispatcher::TextKey key : keys) dispatcher.PressKey(key, isSelecting);
        return field.Text();
    };
    Tap({0, 100});
    dispatcher.Type("みなと");
    press({Left, Left});
    dispatcher.Compose("さき");
    EXPECT_EQ(label.Text(), "みさきなと"); // visible, but not part of the text yet
    EXPECT_EQ(field.Text(), "みなと");
    dispatcher.Type("崎");
    EXPECT_EQ(field.Text(), "み崎なと");
    EXPECT_EQ(press({EraseNext}), "み崎と");
    EXPECT_EQ(press({Erase}), "みと");

    press({Start});
    press({Right}, true);
    EXPECT_EQ(press({Cut, End, Paste, Paste}), "とみみ");
    EXPECT_EQ(press({SelectAll, Copy, Right, Paste}), "とみみとみみ");
    EXPECT_EQ(press({Start, Paste}), "とみみとみみ"); // full: nothing more is pasted
    press({SelectAll});
    dispatcher.Type("灯");
    EXPECT_EQ(field.Text(), "灯");

    press({Next});
    dispatcher.Type("台");
    EXPECT_EQ(next.Text(), "台");
    press({Next});
    dispatcher.Type("台");
    EXPECT_EQ(field.Text(), "灯台");

    dispatcher.Compose("もり");
    Tap({0, 100});           // a tap, in the field or elsewhere, accepts the text being composed
    dispatcher.Type("もり"); // some input methods then send it as well
    EXPECT_EQ(field.Text(), "灯台もり");
    press({End});
    dispatcher.Compose("もり");
    dispatcher.Type("もり"); // typed twice, it appears twice
    EXPECT_EQ(field.Text(), "灯台もりもり");

    press({SelectAll});
    dispatcher.Compose("ni");
    Tap({0, 100});
    press({End});
    dispatcher.Type("n"); // typed by hand: the input method is off now and had sent nothing
    EXPECT_EQ(field.Text(), "nin");
}

TEST_F(WidgetTest, ContentGrowsWithItsChildrenOneFrameLater) {
    SceneObject& content = SceneObject::Make("content", Base);
    ColumnLayout& column = content.AddComponent<ColumnLayout>();
    column.SetSpacing(10);
    for (const char* name : {"fitHeight", "stretchAcross"}) {
        const Field* member = ColumnLayout::Type.FindMember(name);
        *reinterpret_cast<bool*>(reinterpret_cast<std::byte*>(&column) + member->Offset) = true;
    }
    content.SetSize({200, 0});
    const auto addRows = [&](int count) {
        for (int row = 0; row < count; ++row) SceneObject::Make("row", content).SetSize({50, 40});
    };
    addRows(30);
    Frame();
    EXPECT_EQ(content.Size(), (Vector2{200, 30 * 50 - 10}));
    content.DestroyChildren();
    addRows(3);
    Frame();
    EXPECT_EQ(content.Size(), (Vector2{200, 140}));
    EXPECT_EQ(content.Child(2).Size(), (Vector2{200, 40}));
}

} // namespace
