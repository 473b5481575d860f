#include "engine/ProgramWide.h"
#include "engine/draw/Renderer.h"
#include "engine/stage/Stage.h"
#include "framework/EventSystemUtils.h"
#include "ui/lists/EndlessList.h"
#include "ui/lists/ItemControllerLimited.h"
#include "ui/lists/ListWindow.h"
#include "ui/lists/ScrollBarUtils.h"

#include <gtest/gtest.h>

namespace ListTests {

using namespace Engine;

class Place : public Component {
    COMPONENT(Place)
public:
    size_t Shows = 0;
};
COMPONENT_TYPE(Place, Component);

class ListTest : public testing::Test {
protected:
    ListTest() {
        View.SetSize({400, 600});
        Content.SetAnchors({0, 1}, {1, 1});
        Content.SetPivot({0.5f, 1});
        SceneObject& prototype = SceneObject::Make("prototype", View);
        prototype.SetSize({400, 100});
        prototype.AddComponent<Gui::ScrollItemHandler>();
        View.AddComponent<ScrollView>().SetContent(Content);
        List.UpdatePrototypeItemObject(prototype);
        Content.AddComponent<Gui::ItemControllerLimited>();
        const Field* field = Owner.GetType().FindMember("content");
        field->Type->SetLink(reinterpret_cast<std::byte*>(&Owner) + field->Offset, &List);
    }
    ~ListTest() override { EndProgram(); }

    void Fill(size_t rows) {
        Owner.Show<Gui::ScrollItemHandler>(rows, [this](auto&, size_t) { ++Updates; });
    }
    void ScrollTo(float y) {
        Content.SetAnchoredPosition({0, y});
        Stage::Current().Step(0.02f);
    }

    SceneObject& View = SceneObject::Make("view");
    SceneObject& Content = SceneObject::Make("content", View);
    Gui::InfiniteScroll& List = Content.AddComponent<Gui::InfiniteScroll>();
    Gui::EndlessList& Owner = View.AddComponent<Gui::EndlessList>();
    int32_t Updates = 0;
};

TEST_F(ListTest, AHandfulOfCellsShowsAHundredRows) {
    Fill(100);
    EXPECT_EQ(Content.Size().Y, 10000);
    EXPECT_EQ(List.ItemList().size(), 9u);
    ScrollTo(250);
    EXPECT_EQ(List.CurrentItemNo(), 1);
    EXPECT_EQ(List.ItemList().back()->AnchoredPosition().Y, -900);
    ScrollTo(0);
    EXPECT_EQ(List.CurrentItemNo(), 0);
    ScrollTo(1000);
    EXPECT_EQ(List.CurrentItemNo(), 8);
}

TEST_F(ListTest, CellsBeyondTheLastRowAreHidden) {
    Fill(3);
    EXPECT_EQ(Updates, 3);
    EXPECT_TRUE(List.ItemList().at(2)->IsActive());
    EXPECT_FALSE(List.ItemList().at(3)->IsActive());
}

TEST_F(ListTest, TilesStayInOrderWhenTheListIsRefilled) {
    SceneObject& line = SceneObject::Make("line");
    line.SetSize({400, 100});
    line.AddComponent<Gui::ScrollItemHandler>();
    for (int place = 0; place < 5; ++place) SceneObject::Make("place", line).AddComponent<Place>();
    Owner.SetCellTemplate(line);
    const auto fill = [this](size_t tiles) {
        Owner.ShowTiles<Place>(tiles, [](Place& place, size_t index) { place.Shows = index; });
    };
    fill(100);
    ScrollTo(900);
    EXPECT_EQ(List.CurrentItemNo(), 7); // the next list's three rows use the last two cells and the first

    fill(11);
    Stage::Current().Step(0.02f);
    EXPECT_EQ(Content.AnchoredPosition().Y, 0);
    std::string seen;
    for (const Ref<SceneObject>& cell : List.ItemList()) {
        if (!cell->IsActive()) continue;
        seen += "|";
        for (const Ref<Place>& place : cell->GetComponentsBelow<Place>())
            seen += std::to_string(place->Shows);
    }
    EXPECT_EQ(seen, "|01234|56789|10");
}

TEST_F(ListTest, RefillingKeepsTheScrollPositionIfPossible) {
    Fill(100);
    ScrollTo(2000);
    Fill(50); // after an exchange, for example
    EXPECT_EQ(Content.AnchoredPosition().Y, 2000);
    EXPECT_EQ(List.ItemList().at(2)->AnchoredPosition().Y, -2000); // visible at once
    Owner.Refill(10);
    EXPECT_EQ(Content.AnchoredPosition().Y, 400);
}

TEST_F(ListTest, NextListStartsAtTheTopAfterASwipe) {
    Fill(100);
    ScrollView& scroll = *View.GetComponent<ScrollView>();
    Pointer finger;
    finger.Moved = {0, 40};
    scroll.OnDragBegin(finger);
    scroll.OnDrag(finger);
    Stage::Current().Step(0.02f);
    scroll.OnDragEnd(finger);
    Stage::Current().Step(0.02f);
    EXPECT_GT(Content.AnchoredPosition().Y, 45); // it keeps scrolling
    Owner.GoTo(0);
    Fill(50);
    for (int frame = 0; frame < 10; ++frame) Stage::Current().Step(0.02f);
    EXPECT_EQ(Content.AnchoredPosition().Y, 0);
}

TEST_F(ListTest, GlidesToARow) {
    SceneObject::Make("input").AddComponent<Gui::EventSystemUtils>();
    Fill(50);
    Owner.GlideTo(20);
    EXPECT_FALSE(Gui::EventSystemUtils::Instance()->IsActiveEventSystem());
    for (int step = 0; step < 12; ++step) Stage::Current().Step(0.1f);
    EXPECT_FLOAT_EQ(Content.AnchoredPosition().Y, 2000); // the row is at the top
    EXPECT_TRUE(Gui::EventSystemUtils::Instance()->IsActiveEventSystem());
}

TEST_F(ListTest, ScrollBarStepsByAFifthAndKeepsAMinimumHandle) {
    SceneObject::Make("input").AddComponent<Gui::EventSystemUtils>();
    SceneObject& frame = SceneObject::Make("frame");
    ScrollBar& bar = SceneObject::Make("Scrollbar", frame).AddComponent<ScrollBar>();
    SceneObject& buttons = SceneObject::Make("Buttons", frame);
    Button& up = SceneObject::Make("ScrollUpButton", buttons).AddComponent<Button>();
    Button& down = SceneObject::Make("ScrollDownButton", buttons).AddComponent<Button>();
    auto& steps = frame.AddComponent<Gui::ScrollBarUtils>();
    ScrollView& view = *View.GetComponent<ScrollView>();
    const Field* field = view.GetType().FindMember("verticalBar");
    field->Type->SetLink(reinterpret_cast<std::byte*>(&view) + field->Offset, &bar);
    view.Moved.Add(steps, [&](Vector2) { steps.OnUpdateScrollRect(); });
    Fill(100);
    const auto wait = [](int frames) {
        for (int frame = 0; frame < frames; ++frame) Stage::Current().Step(0.02f);
    };
    wait(3);
    EXPECT_FLOAT_EQ(bar.HandleSize(), 0.2f); // a hundred rows would make it tiny
    down.Press();
    wait(2);
    EXPECT_FALSE(up.IsInteractable());
    wait(10);
    EXPECT_NEAR(bar.Value(), 0.8f, 0.001f);
    EXPECT_TRUE(up.IsInteractable());
    bar.SetValue(0.9f);
    up.Press();
    wait(10);
    EXPECT_EQ(bar.Value(), 1);
    EXPECT_TRUE(bar.IsInteractable());
}

TEST_F(ListTest, WindowHeightFollowsTheList) {
    SceneObject& window = SceneObject::Make("window");
    window.SetSize({500, 700});
    View.SetParent(window);
    View.SetAnchors({0, 0}, {1, 1});
    View.SetOffsets({0, 100}, {0, -50});
    Gui::ListWindow& fits = window.AddComponent<Gui::ListWindow>();
    const Field* field = fits.GetType().FindMember("rows");
    field->Type->SetLink(reinterpret_cast<std::byte*>(&fits) + field->Offset, &Content);
    for (const auto& [rows, height] : {std::pair{2, 350.0f}, {50, 700.0f}, {0, 250.0f}, {3, 450.0f}}) {
        Fill(static_cast<size_t>(rows));
        Stage::Current().Step(0.02f);
        EXPECT_EQ(window.Size().Y, height) << rows;
    }
}

} // namespace ListTests
