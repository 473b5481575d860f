#include "battle/result/ResultReveal.h"

#include "engine/draw/Graphic.h"
#include "engine/draw/Image.h"
#include "engine/time/Clock.h"
#include "features/character/records/CharacterGrowthRows.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/character/records/UserProficiencyModel.h"
#include "features/profile/widgets/CommonMotionPlayer.h"
#include "framework/EventSystemUtils.h"
#include "framework/Finished.h"
#include "player/LevelProgress.h"
#include "player/UserInfoModel.h"
#include "player/UserManager.h"

#include <algorithm>

namespace Gui::Battle {

using CoreManager::Character::UserCharacterModel;
using CoreManager::Character::UserProficiencyModel;
using CoreManager::User::LevelProgress;

namespace {

int32_t CountOpenEquipmentSlots(const UserCharacterModel& character) {
    int32_t open = 0;
    while (open < character.EquipFrameCount() &&
           character.GetEquipmentFrameReleaseLevel(open) <= character.Level)
        ++open;
    return std::max(open, 1); // the first slot is always open
}

// Counts the character's arts for which rises(before, after) is true.
template <class Rises> size_t CountRises(const UserCharacterModel& character,
                                         const BattleCharaAnimation::Arts& artsBefore,
                                         const BattleCharaAnimation::Arts& artsAfter, Rises rises) {
    size_t count = 0;
    for (const auto& before : artsBefore) {
        if (before->CharacterCd != character.ObjectCd) continue;
        for (const auto& after : artsAfter) {
            const bool isSameArt =
                after->CharacterCd == before->CharacterCd && after->EquipmentId == before->EquipmentId;
            if (isSameArt && rises(*before, *after)) ++count;
        }
    }
    return count;
}

} // namespace

BattleUserAnimation::Level BattleUserAnimation::Level::Of(const CoreManager::User::UserInfoModel& user) {
    return {user.Level, LevelProgress::Of(user).Fraction};
}
BattleUserAnimation::Level BattleUserAnimation::Level::Of(const UserCharacterModel& character) {
    return {character.Level, LevelProgress::Of(character).Fraction};
}

Engine::Routine BattleUserAnimation::PlayerUserExpUp(Engine::Ref<Engine::Image> expBar, Level before) {
    const Level after = Level::Of(*CoreManager::User::Player().UserInfo);
    InputLock input = before.Number < after.Number ? InputLock::Take() : InputLock();
    for (; before.Number < after.Number; before = {before.Number + 1, 0}) {
        co_await SetFillAmountUp(expBar, before.Amount, /*after=*/1);
        co_await Core::Finished(
            [&](auto done) { CommonMotionPlayer::OpenPlayerLevelUpMotion(done, before.Number + 1); });
    }
    input.Release();
    co_await SetFillAmountUp(expBar, before.Amount, after.Amount);
}

Engine::Routine BattleUserAnimation::PlayExpUpAnimation(Engine::Ref<Engine::Image> expBar, Level before,
                                                        Level after) {
    for (; before.Number < after.Number; before = {before.Number + 1, 0})
        co_await SetFillAmountUp(expBar, before.Amount, /*after=*/1);
    co_await SetFillAmountUp(expBar, before.Amount, after.Amount);
}

Engine::Routine BattleUserAnimation::SetFillAmountUp(Engine::Ref<Engine::Image> expBar, float before,
                                                     float after) {
    constexpr float seconds = 1.1f;
    if (before < after)
        for (float passed = 0; passed < seconds; passed += Engine::Clock::RealStep()) {
            expBar->SetFill(std::lerp(before, after, passed / seconds));
            co_await Engine::NextFrame();
        }
    expBar->SetFill(after);
    co_await Engine::NextFrame();
}

std::array<std::vector<BattleCharaAnimation::Line>, 2>
BattleCharaAnimation::GainsOf(const UserCharacterModel& before, const UserCharacterModel& after,
                              const Arts& artsBefore, const Arts& artsAfter, const Lines& lines) {
    std::array<std::vector<Line>, 2> gains; // both are shown at the same time
    auto& [growth, arts] = gains;
    if (before.Level < after.Level) growth.push_back(lines.LevelUp);
    if (before.SkillReleaseCount() < after.SkillReleaseCount()) growth.push_back(lines.Skill);
    if (CountOpenEquipmentSlots(before) < CountOpenEquipmentSlots(after)) growth.push_back(lines.Equipment);
    const auto isBetter = [](const UserProficiencyModel& was, const UserProficiencyModel& is) {
        return was.Proficiency < is.Proficiency;
    };
    const auto isMastered = [](const UserProficiencyModel& was, const UserProficiencyModel& is) {
        return was.IsMastered == 0 && is.IsMastered == 1;
    };
    // The same line appears once for each art.
    arts.insert(arts.end(), CountRises(before, artsBefore, artsAfter, isBetter), lines.Proficiency);
    arts.insert(arts.end(), CountRises(before, artsBefore, artsAfter, isMastered), lines.Mastery);
    return gains;
}

Engine::Routine BattleCharaAnimation::StartListCharaAnimation(std::vector<Line> lines) {
    constexpr float Delay = 1, FadeIn = 0.2f, TimeToRead = 1, FadeOut = 0.1f, Gap = 0.2f;
    co_await Engine::Seconds(Delay);
    for (const Line& line : lines) {
        line->SetActive(true);
        const auto text = line->GetComponentBelow<Engine::Graphic>();
        text->SetAlpha(0);
        text->FadeTo(1, FadeIn).SetEase(Engine::Ease::Linear);
        co_await Engine::Seconds(TimeToRead);
        text->FadeTo(0, FadeOut).SetEase(Engine::Ease::Linear);
        co_await Engine::Seconds(Gap);
        line->SetActive(false);
    }
}

const char* BattleItemAnimation::GetBoxName(Core::DropType dropType) {
    return dropType == Core::DropType::GOLD ? "Box3" : dropType == Core::DropType::SILVER ? "Box2" : "Box1";
}

void BattleItemAnimation::ShowBox(Engine::SceneObject& boxList, Core::DropType dropType) {
    boxList.Find(GetBoxName(dropType))->SetActive(true);
}

void BattleItemAnimation::ShowEmpty(Engine::SceneObject& boxList) {
    for (const char* box : {"Box1", "Box2", "Box3"}) {
        boxList.Find(box)->Find("Close")->SetActive(false);
        boxList.Find(box)->Find("Open")->SetActive(true);
    }
}

Engine::Sequence BattleItemAnimation::OpenBox(Engine::SceneObject& boxList, Core::DropType dropType,
                                              float delay, Engine::SceneObject& content, float closedTime,
                                              float openTime) {
    const auto box = boxList.Find(GetBoxName(dropType));
    const auto closed = box->Find("Close"), open = box->Find("Open");
    open->SetLocalScale(0.f);
    Engine::Sequence opening(&boxList);
    opening.AppendInterval(delay);
    opening.Append(Engine::Tweens::Scale(*closed, 0, closedTime));
    opening.AppendCall([closed, open] {
        closed->SetActive(false);
        open->SetActive(true);
    });
    opening.Append(Engine::Tweens::Scale(*open, 1, openTime).SetEase(Engine::Ease::OutBack));
    opening.AppendCall([list = Engine::Ref(&boxList), content = Engine::Ref(&content)] {
        list->SetActive(false);
        content->SetActive(true);
        content->SetLocalScale(0.6f);
        Engine::Tweens::Scale(*content, 1, 0.25f).SetEase(Engine::Ease::OutBack);
    });
    return opening;
}

} // namespace Gui::Battle
