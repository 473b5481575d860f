#include "Places.h"
#include "engine/assets/Bundle.h"
#include "engine/assets/Resources.h"
#include "engine/draw/Image.h"
#include "engine/figure/Figure.h"
#include "engine/time/Tween.h"
#include "tests/play/Player.h"

#include <gtest/gtest.h>

namespace Play {

using namespace Engine;

// Fills in what the scene file leaves to code.
class Demonstration : public Component {
    COMPONENT(Demonstration)
public:
    int Counted = 0;
    void Count(int by) { Counted += by; }

    void OnStart() override {
        for (int row = 1; row <= 12; ++row) {
            SceneObject& object = SceneObject::Make("Row", Host().Find("List/View/Content"));
            object.SetSize({240, 60});
            object.AddComponent<Image>().SetSprite(Resources::Load<Picture>("ui/row"));
        }
        ShowFigure("Hero", "u101");
        ShowFigure("Rival", "u102");
        const Ref<SceneObject> coin = Host().Find("Moving");
        Tweens::MoveLocalY(*coin, coin->LocalPosition().Y + 90, 0.5f).SetEndless(Repeat::BackAndForth);
        Tweens::Rotate(*coin, {0, 0, -360}, 1.5f).SetEase(Ease::Linear).SetEndless(Repeat::Restart);
    }

private:
    void ShowFigure(const std::string& place, const std::string& bundleName) {
        const Ptr<Bundle> bundle = Bundle::Open(Resources::Folder() / "assetbundles/Android" / bundleName);
        const Ref<Figure> figure = Host().Find(place)->GetComponent<Figure>();
        figure->SetCharacter(bundle->Load<FigureAsset>(bundleName));
        figure->Play(place == "Hero" ? "idle" : "attack01", true);
        figure->Host().SetLocalScale(78);
    }
};
COMPONENT_TYPE(Demonstration, Component, OPERATION(Count));

TEST(DemonstrationTest, WorksAtEveryWindowSize) {
    for (const Window::Format format : Window::Formats) {
        Player player({.FirstScene = "Demonstration",
                       .Format = format,
                       .Scenes = VELMORA_SOURCE_DIR "/tests/play/scenes"});
        player.WaitFor("はじめる");
        player.Wait(0.5f);
        player.Tap("はじめる");
        EXPECT_EQ(player.Find("Demonstration")->GetComponent<Demonstration>()->Counted, 1);
        player.SavePicture("Demonstration-" + std::to_string(format.Width));
        EXPECT_EQ(player.OverflowingTexts(), std::vector<std::string>{});
        EXPECT_EQ(player.TakeErrors(), std::vector<std::string>{});
    }
}

} // namespace Play
