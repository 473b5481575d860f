#include "engine/ProgramWide.h"
#include "engine/stage/SceneObject.h"
#include "engine/stage/Stage.h"
#include "framework/EventSystemUtils.h"
#include "framework/sound/SoundManager.h"
#include "ui/buttons/UITabButtonController.h"
#include "ui/windows/FilterWindowController.h"
#include "ui/windows/SortWindowController.h"

#include <gtest/gtest.h>

namespace {

using namespace Engine;

// Sets a component's field, as a scene file would.
template <class T> void Set(Component& component, std::string_view member, T value) {
    const Field* field = component.GetType().FindMember(member);
    *reinterpret_cast<T*>(reinterpret_cast<std::byte*>(&component) + field->Offset) = value;
}

class WindowTest : public testing::Test {
protected:
    WindowTest() {
        SceneObject& services = SceneObject::Make("services");
        services.AddComponent<Gui::EventSystemUtils>();
        services.AddComponent<Core::Sound::SoundManager>();
    }
    ~WindowTest() override { EndProgram(); }

    Ref<Button> Key(const std::string& name) {
        SceneObject& object = SceneObject::Make(name, Window);
        object.AddComponent<Gui::UITabButton>();
        return object.AddComponent<Button>();
    }
    Ref<Gui::UITabButtonController> Tabs(std::vector<Ref<Button>> buttons) {
        SceneObject& object = SceneObject::Make("tabs", Window);
        object.SetActive(false);
        Gui::UITabButtonController& tabs = object.AddComponent<Gui::UITabButtonController>();
        Set(tabs, "tabs", std::move(buttons));
        return tabs;
    }

    SceneObject& Window = SceneObject::Make("window");
};

// If a screen has to load something before the tab changes, it listens to the buttons and selects the tab
// itself.
TEST_F(WindowTest, TabsLeaveClicksToEarlierListeners) {
    const std::vector<Ref<Button>> buttons{Key("0"), Key("1")};
    const Ref<Gui::UITabButtonController> tabs = Tabs(buttons);
    bool isAsked = false;
    buttons[1]->Clicked.Add(tabs, [&] { isAsked = true; });
    tabs->Host().SetActive(true);
    buttons[1]->Press();
    EXPECT_TRUE(isAsked);
    EXPECT_FALSE(buttons[0]->IsInteractable()); // still the selected tab
}

TEST_F(WindowTest, SortingReportsKeyAndDirectionAndResets) {
    const std::vector<Ref<Button>> keys{Key("0"), Key("1"), Key("2")};
    const Ref<Button> down = Key("down"), up = Key("up"), reset = Key("reset");
    auto& sort = Window.AddComponent<Gui::SortWindowController>();
    Set(sort, "keys", keys);
    Set(sort, "titles", std::vector<Ref<Label>>{Window.AddComponent<Label>(), Window.AddComponent<Label>()});
    Set(sort, "keyTabs", Tabs(keys));
    Set(sort, "directionTabs", Tabs({down, up}));
    Set(sort, "descending", down);
    Set(sort, "ascending", up);
    Set(sort, "reset", reset);
    std::string told;
    const auto note = [&](const Gui::SortTypeModel& chosen) {
        told += std::to_string(chosen.SortIndex) + (chosen.Descend ? "v" : "^") + (chosen.Reset ? "! " : " ");
    };
    sort.InitiallizeCommonController({"レベル", "入手順"}, note, 0);
    EXPECT_FALSE(keys[2]->Host().IsActive());
    EXPECT_FALSE(keys[0]->IsInteractable());
    for (const Ref<Button>& button : {keys[1], up, reset}) button->Press();
    up->Press();
    sort.InitiallizeCommonController({"レベル", "入手順"}, note, 0);
    keys[1]->Press();
    EXPECT_EQ(told, "1v 1^ 0v! 0^ 1^ ");
}

TEST_F(WindowTest, FilterByBattleTypeKeepsTheChosenAttributes) {
    std::vector<Ref<Button>> flags;
    for (const char* name : {"Fire", "Speed", "Mind"}) flags.push_back(Key(name));
    auto& filter = Window.AddComponent<Gui::FilterWindowController>();
    Set(filter, "flags", flags);
    Set(filter, "reset", Key("reset"));
    int calls = 0;
    Ptr<Gui::FilterTypeModel> told;
    filter.InitiallizeController([&](const Ptr<Gui::FilterTypeModel>& chosen) {
        ++calls;
        told = chosen;
    });
    flags[0]->Press();
    filter.InitializeBy(Core::BattleActionType::Speed);
    EXPECT_EQ(calls, 2);
    EXPECT_TRUE(told->Speed && !told->Mind && !told->Physical && !told->Fire && told->Water);
    filter.InitializeBy({}); // doesn't call back, but changes the record that callers keep
    EXPECT_EQ(calls, 2);
    EXPECT_FALSE(told->Speed);
    filter.ResetAll();
    EXPECT_TRUE(told->Fire && told->Mind && told->Reset);
}

TEST_F(WindowTest, SimpleSortOffersOnlyTheDirection) {
    const std::vector<Ref<Button>> keys{Key("0"), Key("1")};
    const Ref<Button> down = Key("down"), up = Key("up");
    auto& sort = SceneObject::Make("sort", Window).AddComponent<Gui::SortWindowController>();
    Set(sort, "keys", keys);
    Set(sort, "keyTabs", Tabs(keys));
    Set(sort, "directionTabs", Tabs({down, up}));
    Set(sort, "descending", down);
    Set(sort, "ascending", up);
    sort.Host().SetActive(false);
    auto& simple = Window.AddComponent<Gui::SimpleSortController>();
    Set(simple, "window", Ref(&sort));
    int calls = 0;
    simple.Initiallize([&] { ++calls; });
    EXPECT_TRUE(sort.Host().IsActive());
    EXPECT_FALSE(keys[0]->Host().IsActive() || keys[1]->Host().IsActive());
    EXPECT_TRUE(simple.GetSortTypeModel().Descend);
    up->Press();
    EXPECT_EQ(calls, 1);
    EXPECT_FALSE(simple.GetSortTypeModel().Descend);
}

} // namespace
