#include "features/adventure/story/StoryStage.h"

#include "engine/draw/Image.h"
#include "engine/figure/Figure.h"
#include "engine/stage/SceneObject.h"
#include "engine/time/Shake.h"
#include "features/adventure/story/StoryAssets.h"
#include "features/adventure/story/StoryScript.h"

namespace Gui::Adventure {

COMPONENT_TYPE(StoryStage, Core::BaseBehaviour, FIELD("place", m_place), FIELD("nextPlace", m_nextPlace),
               FIELD("person", m_person));

using Engine::Tweens;

namespace {

constexpr Engine::Colour Speaking{1, 1, 1, 1}, Listening{0.82f, 0.8f, 0.86f, 1};

const std::map<std::string, float> PlaceX{{"left", -360.0f},
                                          {"centre-left", -180.0f},
                                          {"centre", 0.0f},
                                          {"centre-right", 180.0f},
                                          {"right", 360.0f}};

// These motions play once; all others loop.
bool IsOneShot(const std::string& motion) {
    return motion == "bow" || motion == "damage" || motion == "startle";
}

} // namespace

void StoryStage::Begin(const StoryScript& script, const StoryAssets& assets) {
    m_assets = &assets; // owned by the StoryPlayer, which lives as long as the stage
    for (const StoryScript::Member& member : script.Cast()) {
        Person& person = m_people[member.Name]; // stays in place, as m_people is a map
        const auto character = assets.Find<Engine::FigureAsset>(std::to_string(member.Figure));
        if (!character) continue; // only heard
        person.Figure = m_person->Host().Copy(m_person->Host().Parent()).GetComponent<Engine::Figure>();
        person.Figure->SetCharacter(character);
        person.Figure->OnCompleted.Add(person.Figure, [&person](const std::string& motion) {
            if (IsOneShot(motion)) PlayMotion(person, "idle");
        });
    }
}

void StoryStage::ShowPlace(const std::string& picture) {
    constexpr float FadeTime = 0.5f;
    const auto place = m_assets->Find<Engine::Picture>(picture);
    if (!place) return;
    // The new picture fades in over the old one, and then takes its place below.
    m_nextPlace->SetSprite(place);
    m_nextPlace->SetNativeSize();
    m_nextPlace->SetAlpha(0);
    m_nextPlace->FadeTo(1, SkipsAnimations ? 0 : FadeTime).OnComplete(this, [this] {
        m_place->SetSprite(m_nextPlace->Sprite());
        m_place->SetNativeSize();
        m_nextPlace->SetAlpha(0);
    });
}

float StoryStage::OffscreenX(float x) const {
    constexpr float Margin = 160; // hides the whole figure
    const float rightEdge = Host().Size().X / 2 + Margin;
    return x > 0 ? rightEdge : -rightEdge;
}

void StoryStage::PlayMotion(const Person& person, const std::string& motion) {
    person.Figure->SetSpeed(motion == "walk" ? 2.0f : 1.0f); // people hurry on and off the stage
    person.Figure->Play(person.Figure->HasAnimation(motion) ? motion : "idle",
                        /*isLooping=*/!IsOneShot(motion));
}

void StoryStage::Walk(Person& person, float to, const std::function<void()>& arrived) {
    Engine::SceneObject& object = person.Figure->Host();
    Tweens::KillOf(object);
    person.Figure->SetFacingLeft(to < object.LocalPosition().X);
    if (!SkipsAnimations) PlayMotion(person, "walk");
    Tweens::MoveLocalX(object, to, SkipsAnimations ? 0 : WalkTime)
        .SetEase(Engine::Ease::Linear)
        .OnComplete(this, arrived);
}

void StoryStage::Enter(const std::string& who, const std::string& place) {
    Person& person = m_people[who];
    if (!person.Figure) return;
    const float x = PlaceX.at(place);
    Engine::SceneObject& object = person.Figure->Host();
    if (!person.IsOnStage) {
        person.IsOnStage = true;
        object.SetActive(true);
        object.SetLocalPosition({OffscreenX(x), object.LocalPosition().Y, 0});
        person.Figure->SetColour(Listening);
    }
    Walk(person, x, [&person, x] {
        person.Figure->SetFacingLeft(x > 0); // towards the others
        PlayMotion(person, person.Look);
    });
}

void StoryStage::Leave(const std::string& who) {
    for (auto& [name, person] : m_people) {
        const bool isMeant = who.empty() || name == who;
        if (!isMeant || !person.IsOnStage) continue;
        person.IsOnStage = false;
        Walk(person, OffscreenX(person.Figure->Host().LocalPosition().X),
             [&person] { person.Figure->Host().SetActive(false); });
    }
}

void StoryStage::Speak(const std::string& who, const std::string& look) {
    const auto speaker = m_people.find(who);
    const bool isSeen = speaker != m_people.end() && speaker->second.IsOnStage;
    // While a narrator or somebody offstage speaks, everybody is lit.
    for (const auto& [name, person] : m_people)
        if (person.IsOnStage) Light(*person.Figure, /*isSpeaking=*/!isSeen || name == who);
    if (!isSeen) return;
    Person& person = speaker->second;
    person.Figure->Host().SetAsLastSibling();
    if (look.empty() || look == person.Look) return;
    person.Look = look;
    PlayMotion(person, look);
}

void StoryStage::Light(Engine::Figure& figure, bool isSpeaking) const {
    constexpr float FadeTime = 0.15f;
    Tweens::KillOf(figure);
    Tweens::To(
        &figure, [&figure] { return figure.GetColour(); },
        [&figure](Engine::Colour colour) { figure.SetColour(colour); }, isSpeaking ? Speaking : Listening,
        SkipsAnimations ? 0 : FadeTime)
        .SetEase(Engine::Ease::Linear);
}

void StoryStage::Quake(float seconds) {
    constexpr float Strength = 18, PushesPerSecond = 16;
    Engine::Shake(Host(), seconds, Strength, static_cast<int>(seconds * PushesPerSecond),
                  Engine::Ease::OutQuad);
}

} // namespace Gui::Adventure
