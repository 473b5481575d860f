#include "features/character/widgets/CharacterMarch.h"

#include "bundles/TemplatePathConstants.h"
#include "engine/assets/Resources.h"
#include "engine/draw/Image.h"
#include "engine/stage/ObjectTemplate.h"
#include "engine/time/Timers.h"
#include "features/character/CharacterManager.h"
#include "features/character/widgets/StandingCharacter.h"
#include "framework/ComponentUtils.h"
#include "framework/EventSystemUtils.h"
#include "framework/LibraryManager.h"

namespace Gui {

COMPONENT_TYPE(CharacterMarch, Core::BaseBehaviour, FIELD("window", m_windowPanel),
               FIELD("ground", m_panelBg), FIELD("characters", m_Characters), FIELD("words", m_words));

using Engine::Tweens;

namespace {

constexpr char Ground[] = "battle_bg_201";
constexpr Engine::Vector2 CharacterStartPositions[] = {
    {-1097, -53}, {-1294, -60}, {-1000, -65}, {-1204, -67}, {-1367, -95}};
constexpr float WalkDistance = 2400, WalkTime = 2.5f;
constexpr float HeightAboveScreen = 600;
constexpr float LetterFallTime = 0.35f, LetterInterval = 0.2f;
constexpr float WindowTime = 0.3f; // to open or close

const Engine::Vector3 ClosedWindowScale{1, 0, 1};

} // namespace

void CharacterMarch::OnCreated() {
    m_windowPanel->SetLocalScale(ClosedWindowScale);
}

void CharacterMarch::Play(const std::vector<int32_t>& characterIds, size_t word, Pace pace,
                          const UnloadListAction& addUnloadList, Callback over) {
    m_input = InputLock::Take();
    m_FinishCallback = std::move(over);
    Host().SetActive(true);
    Prepare(word);
    m_ground.Show(Ground, addUnloadList, IntoImage(m_panelBg));
    for (size_t i = 0; i < characterIds.size() && i < m_Characters.size(); ++i)
        PlaceCharacter(i, characterIds[i], addUnloadList);
    Tweens::Scale(*m_windowPanel, 1, WindowTime)
        .SetEase(Engine::Ease::OutBack)
        .OnComplete(this, [this, word, pace] { Walk(word, pace); });
}

void CharacterMarch::Prepare(size_t word) {
    m_windowPanel->SetLocalScale(ClosedWindowScale);
    for (size_t i = 0; i < m_Characters.size(); ++i) {
        Core::ComponentUtils::DestroyChildObject(*m_Characters[i]);
        m_Characters[i]->SetLocalPosition({CharacterStartPositions[i].X, CharacterStartPositions[i].Y, 0});
    }
    for (size_t i = 0; i < m_words.size(); ++i) {
        m_words[i]->SetActive(i == word);
        for (Engine::SceneObject* letter : m_words[i]->Children())
            letter->SetLocalPosition({letter->LocalPosition().X, HeightAboveScreen, 0});
    }
}

void CharacterMarch::PlaceCharacter(size_t place, int32_t characterId,
                                    const UnloadListAction& addUnloadList) {
    const auto walker = Engine::Resources::Load<Engine::ObjectTemplate>(
        TemplatePathConstants::ExpeditionSkeletonCharacter_Path);
    const auto assetName =
        Core::Library<CoreManager::Character::CharacterManager>()->GetUserCharacterAssetName(characterId);
    if (walker && assetName)
        walker->Make(m_Characters[place])
            .GetComponentBelow<StandingCharacter>()
            ->Show(assetName, addUnloadList);
}

void CharacterMarch::Walk(size_t word, Pace pace) {
    for (size_t i = 0; i < m_Characters.size(); ++i)
        Tweens::MoveLocalX(*m_Characters[i], CharacterStartPositions[i].X + WalkDistance, WalkTime)
            .SetEase(Engine::Ease::Linear);
    Engine::Timers::Once(this, pace.UntilWord, [this, word] { DropWord(word); });
    Engine::Timers::Once(this, pace.UntilWord + pace.WordStays, [this] { Close(); });
}

void CharacterMarch::DropWord(size_t word) {
    float delay = 0;
    for (Engine::SceneObject* letter : m_words.at(word)->Children()) {
        Tweens::MoveLocalY(*letter, 0, LetterFallTime).SetDelay(delay).SetEase(Engine::Ease::OutQuint);
        delay += LetterInterval;
    }
}

void CharacterMarch::Close() {
    Tweens::Scale(*m_windowPanel, ClosedWindowScale, WindowTime)
        .SetEase(Engine::Ease::InBack)
        .OnComplete(this, [this] {
            for (const auto& place : m_Characters) Core::ComponentUtils::DestroyChildObject(*place);
            m_input.Release();
            const Callback over = std::exchange(m_FinishCallback, nullptr);
            if (over) over();
            Host().SetActive(false);
        });
}

} // namespace Gui
