#include "engine/stage/Contacts.h"

#include "engine/stage/Stage.h"

#include <gtest/gtest.h>

namespace ContactsTests {

using namespace Engine;

class Hand : public Component, public ContactListener {
    COMPONENT(Hand)
public:
    void OnContact(SceneObject& other) override { Heard += other.Tag() + " "; }
    std::string Heard;
};
COMPONENT_TYPE(Hand, Component);

TEST(ContactsTest, ReportsTouchedAreasInEachFrame) {
    const auto make = [](const std::string& tag, Vector2 place) -> SceneObject& {
        SceneObject& object = SceneObject::Make(tag);
        object.SetTag(tag);
        object.SetLocalPosition(place);
        object.AddComponent<ContactArea>();
        return object;
    };
    make("far", {5, 0});
    SceneObject& near = make("near", {0.5f, 0});
    SceneObject& front = make("front", {0.5f, -0.3f});
    SceneObject& object = make("hand", {-3, 0});
    Hand& hand = object.AddComponent<Hand>();
    Stage::Current().Step(0.1f);
    EXPECT_EQ(hand.Heard, "");
    object.SetLocalPosition({});
    Stage::Current().Step(0.1f);
    Stage::Current().Step(0.1f);
    EXPECT_EQ(hand.Heard, "near front near front ");

    EXPECT_EQ(ContactArea::At({0.6f, 0.1f})->Host().Tag(), "front");
    for (const SceneObject* balloon : {&near, &front})
        balloon->GetComponent<ContactArea>()->IsFloating = true;
    EXPECT_EQ(ContactArea::At({0.6f, 0.1f})->Host().Tag(), "near");
    front.SetActive(false);
    near.SetActive(false);
    Stage::Current().Step(0.1f);
    EXPECT_EQ(hand.Heard, "near front near front ");
    EXPECT_FALSE(ContactArea::At({0.6f, 0.1f}));
    EndProgram();
}

} // namespace ContactsTests
