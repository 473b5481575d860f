#include "features/gacha/screens/draw/GachaPlayView.h"

#include "bundles/BeforeLoadAssetUtils.h"
#include "engine/Random.h"
#include "engine/widgets/Button.h"
#include "features/gacha/screens/draw/GachaPlayContext.h"
#include "features/gacha/screens/draw/GachaPlayMotionView.h"
#include "features/gacha/screens/result/GachaResultContext.h"
#include "framework/EventSystemUtils.h"
#include "framework/sound/SeType.h"
#include "framework/sound/SoundManager.h"
#include "scenes/LoadingViewManager.h"
#include "ui/SwipeGesture.h"

namespace Gui::Gacha {

COMPONENT_TYPE(GachaPlayView, Core::GameBaseView, FIELD("stage", gachaPlayMotionView),
               FIELD("start", m_startButton), FIELD("gesture", m_gesture), FIELD("skip", m_skipButton));

using Core::Rarity;
using Core::Sound::SoundManager;

namespace {

constexpr int32_t PercentFakeResult = 40;
constexpr auto Speaker = Core::VoiceType::Nimbet;

int32_t VoiceLineFor(GachaPlayMotionView::EffectGradeType grade) {
    constexpr int32_t Low = 6, Middle = 7, High = 8;
    return grade == GachaPlayMotionView::EffectGradeType::High     ? High
           : grade == GachaPlayMotionView::EffectGradeType::Middle ? Middle
                                                                   : Low;
}

} // namespace

// Some of the best cards look less rare at first, to surprise the player later.
GachaPlayView::Rarities GachaPlayView::ComputeFakeRarities(const UIGachaResultModel::Cards& results) {
    Rarities shown;
    for (const auto& result : results) {
        const bool isDisguised = result->Rarity() >= Rarity::R6 &&
                                 Engine::Random::Integer(1, 101) <= PercentFakeResult; // 1 to 100
        shown.push_back(isDisguised ? Rarity::R4 : result->Rarity());
    }
    return shown;
}

void GachaPlayView::SetGachaResultData(const Engine::Ptr<UIGachaResultModel>& result) {
    m_gachaResult = result;
    m_fakeGachaResultRarities = ComputeFakeRarities(result->Results);
    gachaPlayMotionView->Init(*result, m_fakeGachaResultRarities);
    SoundManager::Instance()->PlayBgm(Core::BgmType::Lottery);
    Listen(m_startButton, Core::SeType::LotteryButton, [this] { Execute(); });
    m_gesture->OnSwipeUp.Add(this, [this] { Execute(); });
    Listen(m_skipButton, Core::SeType::Cancel, [this] { gachaPlayMotionView->Skip(); });
    LoadingViewManager::Instance()->CloseLoadingWindow();
}

void GachaPlayView::Execute() {
    if (m_isExecuting) return;
    m_isExecuting = true;
    const int32_t voiceLine = VoiceLineFor(gachaPlayMotionView->StageGrade());
    SoundManager::Instance()->LoadCustomVoiceData(static_cast<int32_t>(Speaker), voiceLine, [voiceLine] {
        SoundManager::Instance()->PlayVoice(Speaker, voiceLine);
    });
    gachaPlayMotionView->PlayAnimation([this] { Complete(); });
    LoadCards([] {}); // preloads them, to shorten the white screen after the animation
}

void GachaPlayView::LoadCards(const Callback& loaded) const {
    UIGachaResultModel::Cards characters = m_gachaResult->Results;
    std::erase_if(characters, [](const auto& card) { return !card->UserCharacter; });
    BeforeLoadAssetUtils::LoadCharaCardFromGachaResultModels(characters, loaded);
}

void GachaPlayView::Complete() {
    SoundManager::Instance()->VoiceDataClear();
    // The callback holds the lock, so input stays blocked until the cards are loaded.
    LoadCards(IfAlive([this, input = InputLock::Take()] { OpenResult(); }));
}

void GachaPlayView::OpenResult() {
    GachaResultContext::OpenGachaResultView(m_gachaResult, m_fakeGachaResultRarities,
                                            [] { GachaPlayContext::UnloadScene(); });
}

} // namespace Gui::Gacha
