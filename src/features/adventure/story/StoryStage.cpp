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
    m_assets = &assets;
    for (const StoryScript::Member& member : script.Cast()) {
        Person& person = m_people[member.Name];
        const auto character = assets.Find<Engine::FigureAsset>(std::to_string(member.Figure));
        if (!character) continue;
        person.Figure = m_person->Host().Copy(m_person->Host().Parent()).GetComponent<Engine::Figure>();
        person.Figure->SetCharacter(character);
        person.Figure->OnCompleted.Add(person.Figure, [&person](const std::string& motion) {
            if (IsOneShot(motion)) Show(person, "idle");
        });
    }
}

void StoryStage::ShowPlace(const std::string& picture) {
    const auto place = m_assets->Find<Engine::Picture>(picture);
    if (!place) return;
    m_nextPlace->SetSprite(place);
    m_nextPlace->SetNativeSize();
    m_nextPlace->SetAlpha(0);
    m_nextPlace->FadeTo(1, SkipsAnimations ? 0 : 0.5f).OnComplete(this, [this] {
        m_place->SetSprite(m_nextPlace->Sprite());
        m_place->SetNativeSize();
        m_nextPlace->SetAlpha(0);
    });
}

float StoryStage::OffscreenX() const {
    return Host().Size().X / 2 + 160;
}

void StoryStage::Show(const Person& person, const std::string& motion) {
    person.Figure->SetSpeed(motion == "walk" ? 2.0f : 1.0f); // people hurry on and off the stage
    person.Figure->Play(person.Figure->HasAnimation(motion) ? motion : "idle", !IsOneShot(motion));
}

void StoryStage::Walk(Person& person, float to, const std::function<void()>& arrived) {
    Engine::SceneObject& object = person.Figure->Host();
    Tweens::KillOf(object);
    person.Figure->SetFacingLeft(to < object.LocalPosition().X);
    if (!SkipsAnimations) Show(person, "walk");
    Tweens::MoveLocalX(object, to, SkipsAnimations ? 0 : WalkTime)
        .SetEase(Engine::Ease::Linear)
        .OnComplete(this, arrived);
}

void StoryStage::Enter(const std::string& who, const std::string& place) {
    Person& person = m_people[who];
    if (!person.Figure) return;
    const float x = PlaceX.at(place);
    Engine::SceneObject& object = person.Figure->Host();
    if (!std::exchange(person.IsOnStage, true)) {
        object.SetActive(true);
        object.SetLocalPosition({x > 0 ? OffscreenX() : -OffscreenX(), object.LocalPosition().Y, 0});
        person.Figure->SetColour(Listening);
    }
    Walk(person, x, [&person, x] {
        person.Figure->SetFacingLeft(x > 0); // towards the others
        Show(person, person.Look);
    });
}

void StoryStage::Leave(const std::string& who) {
    for (auto& [name, person] : m_people) {
        if ((!who.empty() && name != who) || !std::exchange(person.IsOnStage, false)) continue;
        const float x = person.Figure->Host().LocalPosition().X;
        Walk(person, x > 0 ? OffscreenX() : -OffscreenX(),
             [&person] { person.Figure->Host().SetActive(false); });
    }
}

void StoryStage::Speak(const std::string& who, const std::string& look) {
    const auto speaker = m_people.find(who);
    const bool isSeen = speaker != m_people.end() && speaker->second.IsOnStage;
    for (const auto& entry : m_people)
        if (entry.second.IsOnStage) Light(*entry.second.Figure, !isSeen || entry.first == who);
    if (!isSeen) return;
    Person& person = speaker->second;
    person.Figure->Host().SetAsLastSibling();
    if (look.empty() || look == person.Look) return;
    person.Look = look;
    Show(person, look);
}

void StoryStage::Light(Engine::Figure& figure, bool isSpeaking) const {
    Tweens::KillOf(figure);
    Tweens::To(
        &figure, [&figure] { return figure.GetColour(); },
        [&figure](Engine::Colour colour) { figure.SetColour(colour); }, isSpeaking ? Speaking : Listening,
        SkipsAnimations ? 0 : 0.15f)
        .SetEase(Engine::Ease::Linear);
}

void StoryStage::Quake(float seconds) {
    Engine::Shake(Host(), seconds, 18, static_cast<int>(seconds * 16), Engine::Ease::OutQuad);
}

} // namespace Gui::Adventure
