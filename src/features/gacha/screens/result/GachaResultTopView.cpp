#include "features/gacha/screens/result/GachaResultTopView.h"

#include "bundles/AssetBundleNameConst.h"
#include "engine/animation/Animator.h"
#include "engine/stage/SceneObject.h"
#include "engine/text/Format.h"
#include "engine/time/Clock.h"
#include "engine/widgets/Button.h"
#include "features/character/records/CharacterMainMasterModel.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/character/widgets/GachaPlayExceedCharacterView.h"
#include "features/character/widgets/GachaResultCutin.h"
#include "features/gacha/screens/result/GachaPlayRewardView.h"
#include "features/gacha/screens/result/GachaResultContext.h"
#include "features/gacha/screens/result/GachaResultMotionCardItem.h"
#include "features/skill/SkillUtils.h"
#include "framework/sound/SeType.h"
#include "framework/sound/SoundManager.h"
#include "scenes/LoadingViewManager.h"

namespace Gui::Gacha {

COMPONENT_TYPE(GachaResultTopView, Core::BaseBehaviour, FIELD("cards", resultItemParent),
               FIELD("template", resultItemTemplate), FIELD("mask", m_mask),
               FIELD("fadeIn", m_fadeInAnimator), FIELD("skip", m_skipButton), FIELD("cutin", m_cutin),
               FIELD("limitBreaks", m_limitBreaks), FIELD("reward", m_rewardView));

using CoreManager::Gacha::GachaResultStatus;

namespace {

// Pauses, in seconds
constexpr float duration = 0.2f, stepUpTime = 0.7f;
constexpr float BeforeStepUp = 3 * duration, LongPause = 5 * duration;
constexpr int32_t ExSkillVoiceLine = 9;

// Enlarges fewer than five cards, to fill the row.
float ScaleFor(size_t cards) {
    constexpr float LargestScale = 1.6f, CardsInRow = 5;
    return std::clamp(CardsInRow / static_cast<float>(cards), 1.0f, LargestScale);
}

} // namespace

void GachaResultTopView::Init(const UIGachaResultModel& result, int32_t step,
                              const std::vector<Core::Rarity>& shownRarities,
                              const DetailAction& detailAction, Callback finished) {
    m_mask->SetActive(true);
    m_skipButton->Host().SetActive(false);
    _gachaReward = result.Reward;
    _step = step;
    for (size_t place = 0; place < result.Results.size(); ++place) {
        Engine::SceneObject& copy = resultItemTemplate->Host().Copy(resultItemParent);
        copy.SetName(std::to_string(place + 1));
        copy.SetActive(true);
        resultItems.push_back(copy.GetComponent<GachaResultMotionCardItem>());
        resultItems.back()->Init(result.Results[place], shownRarities.at(place), detailAction);
    }
    resultItemParent->SetLocalScale(ScaleFor(resultItems.size()));
    FindLimitBreaks(result.Results);
    StartRoutine(StartAnimation(std::move(finished)));
}

void GachaResultTopView::FindLimitBreaks(const Results& results) {
    for (const Result& card : results) {
        if (!card->UserCharacter || card->Status != GachaResultStatus::EXCEED_LIMIT) continue;
        exceedLimitUnitData.push_back(card);

        // Each character's EX skill is presented only once, however many duplicates were drawn.
        const bool isKnown = std::ranges::any_of(
            releaseExSkillUnitData, [&](const Result& known) { return known->ItemId == card->ItemId; });
        if (!isKnown && CoreManager::Skill::ExSkillUtils::IsReleaseOrGrowthExSkill(
                            *card->UserCharacter, card->ExceedLimitCount, card->BeforeExSkillLevel,
                            card->AfterExSkillLevel))
            releaseExSkillUnitData.push_back(card);
    }
}

Engine::Routine GachaResultTopView::StartAnimation(Callback finished) {
    for (const auto& card : resultItems)
        while (!card->IsResultCardLoaded()) co_await Engine::NextFrame();
    // Leaves time to read the hint on the loading screen.
    co_await Engine::Seconds(LoadingViewManager::Instance()->tipsWaitKeepTime());
    LoadingViewManager::Instance()->CloseLoadingWindow();
    Listen(m_skipButton, Core::SeType::Cancel, [this] { Skip(); });
    m_skipButton->Host().SetActive(true);

    m_fadeInAnimator->SetTrigger("white_in_trigger");
    co_await Pause(duration);
    co_await ShowCards();
    co_await RevealTruth();
    co_await OpenCards();
    co_await Pause(LongPause);
    m_skipButton->Host().SetActive(false);
    if (!m_isSkipMotion) co_await PresentLimitBreaks();
    if (_gachaReward) co_await PresentReward();

    // Everything has to look like this when the player returns from a character's page.
    m_fadeInAnimator->Host().SetActive(false);
    for (const auto& card : resultItems) {
        card->StopAnimating();
        card->SetEnableDisplayDetailButton(true);
    }
    m_mask->SetActive(false);
    finished();
}

Engine::Wait GachaResultTopView::Pause(float seconds) {
    const double until = Engine::Clock::GameSeconds() + seconds;
    return Engine::Until([this, until] { return m_isSkipMotion || Engine::Clock::GameSeconds() >= until; });
}

// Ends the presentation of the current character; no others follow.
void GachaResultTopView::Skip() {
    m_isSkipMotion = true;
    m_skipButton->Host().SetActive(false);
    m_cutin->Skip();
}

Engine::Routine GachaResultTopView::ShowCards() {
    for (const auto& card : resultItems) {
        card->Show();
        co_await Engine::NextFrame();
    }
    co_await Pause(duration);
}

// Shows the real rarity of cards that are rarer than they looked.
Engine::Routine GachaResultTopView::RevealTruth() {
    std::vector<Engine::Ref<GachaResultMotionCardItem>> disguised;
    std::ranges::copy_if(resultItems, std::back_inserter(disguised),
                         [](const auto& card) { return card->IsFakeCover(); });
    if (disguised.empty()) co_return;
    co_await Pause(BeforeStepUp);
    for (const auto& card : disguised) card->ShowStepUp();
    Core::Sound::SoundManager::Instance()->PlaySe(Core::SeType::WeaponAwakening);
    co_await Pause(stepUpTime);
    for (const auto& card : disguised) card->ShowTruth();
    co_await Pause(duration);
}

Engine::Routine GachaResultTopView::OpenCards() {
    for (const auto& card : resultItems) {
        if (m_isSkipMotion)
            card->OpenAtOnce();
        else
            co_await OpenCard(*card);
    }
}

// The card lives as long as this view and its routines, so the references stay valid across the waits.
Engine::Routine GachaResultTopView::OpenCard(GachaResultMotionCardItem& card) {
    const Result& result = card.GetResult();
    const bool isNewCharacter = result->UserCharacter && result->Status == GachaResultStatus::NEW;
    if (!isNewCharacter) {
        card.Open();
        while (!card.IsOpenComplete()) co_await Engine::NextFrame();
        card.AddEffect(/*isAtOnce=*/false);
        co_return;
    }
    GachaResultContext::AddUnloadList(Engine::Format(AssetBundleNameConst::AssetName_CharacterFull,
                                                     result->UserCharacter->MainMaster->CharacterAssetname));
    co_await m_cutin->OpenNewCharacter(result, [&card] { card.OpenAtOnce(); });
}

Engine::Routine GachaResultTopView::PresentLimitBreaks() {
    if (exceedLimitUnitData.empty()) co_return;
    co_await m_limitBreaks->Open(exceedLimitUnitData);
    if (!releaseExSkillUnitData.empty())
        Core::Sound::SoundManager::Instance()->PlayVoice(Core::VoiceType::Cast1, ExSkillVoiceLine);
    for (const Result& card : releaseExSkillUnitData) co_await m_cutin->OpenExSkillCharacter(card);
    m_limitBreaks->Host().SetActive(false);
}

Engine::Routine GachaResultTopView::PresentReward() {
    co_await Pause(LongPause);
    co_await m_rewardView->Open(_step, _gachaReward);
    co_await Pause(LongPause);
}

} // namespace Gui::Gacha
