#include "engine/ProgramWide.h"
#include "engine/draw/Renderer.h"
#include "engine/stage/Stage.h"
#include "ui/buttons/DoubleClickButton.h"
#include "ui/buttons/ThrottleClickButton.h"
#include "ui/lists/InfiniteScroll.h"
#include "ui/lists/ListViewBase.h"

#include <gtest/gtest.h>

namespace ListTests {

using namespace Engine;

class Rows : public Gui::ListViewBase<Gui::ScrollItemHandler> {
    COMPONENT(Rows)
public:
    void Fill(SceneObject& content, int32_t count) {
        m_infiniteScroll = content.GetComponent<Gui::InfiniteScroll>();
        m_itemControllerLimited = content.GetComponent<Gui::ItemControllerLimited>();
        m_scroll = content.GetComponentInParents<ScrollView>();
        m_itemControllerLimited->SetMaxItemCount(count);
        Initialize();
    }
    int32_t Updates = 0;

protected:
    void OnUpdateItem(int32_t, Gui::ScrollItemHandler&) override { ++Updates; }
};
COMPONENT_TYPE(Rows, Gui::PopupWindowBase);

class ListTest : public testing::Test {
protected:
    ListTest() {
        View.SetSize({400, 600});
        Content.SetAnchors({0, 1}, {1, 1});
        Content.SetPivot({0.5f, 1});
        SceneObject& prototype = SceneObject::Make("prototype", Content);
        prototype.SetSize({400, 100});
        prototype.AddComponent<Gui::ScrollItemHandler>();
        View.AddComponent<ScrollView>().SetContent(Content);
        List.UpdatePrototypeItemObject(prototype);
        Content.AddComponent<Gui::ItemControllerLimited>();
    }
    ~ListTest() override { EndProgram(); }

    void ScrollTo(float y) {
        Content.SetAnchoredPosition({0, y});
        Stage::Current().Step(0.02f);
    }

    SceneObject& View = SceneObject::Make("view");
    SceneObject& Content = SceneObject::Make("content", View);
    Gui::InfiniteScroll& List = Content.AddComponent<Gui::InfiniteScroll>();
    Rows& Owner = View.AddComponent<Rows>();
};

TEST_F(ListTest, AHandfulOfCellsShowsAHundredRows) {
    Owner.Fill(Content, 100);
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

TEST_F(ListTest, CellsBeyondTheLastRowAreHiddenButAskedFor) {
    Owner.Fill(Content, 3);
    EXPECT_EQ(Owner.Updates, 9);
    EXPECT_TRUE(List.ItemList().at(2)->IsActive());
    EXPECT_FALSE(List.ItemList().at(3)->IsActive());
}

TEST_F(ListTest, TwoQuickTapsAreOneAndThenTwo) {
    SceneObject::Make("input").AddComponent<Gui::EventSystemUtils>();
    Gui::DoubleClickButton& button = SceneObject::Make("button").AddComponent<Gui::DoubleClickButton>();
    std::string heard;
    button.OnOneClick.Add(&button, [&] { heard += '1'; });
    button.OnDoubleClick.Add(&button, [&] { heard += '2'; });
    Stage::Current().Step(1);
    for (const float pause : {0.0f, 0.2f, 0.05f, 0.35f}) {
        Stage::Current().Step(pause);
        button.Press();
    }
    EXPECT_EQ(heard, "1221");
}

} // namespace ListTests
