#include "features/loginBonus/widgets/LoginBonusListViewController.h"

#include "bundles/AssetBundleNameConst.h"
#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/particles/Particles.h"
#include "engine/stage/SceneObject.h"
#include "engine/text/Format.h"
#include "engine/time/Tween.h"
#include "engine/widgets/Button.h"
#include "features/item/widgets/RewardTile.h"
#include "features/loginBonus/LoginBonusManager.h"
#include "framework/LibraryManager.h"
#include "framework/ServerTimer.h"
#include "framework/sound/SeType.h"
#include "framework/sound/SoundManager.h"
#include "records/MasterRows.h"
#include "texts/LoginBonusMessages.h"
#include "ui/lists/ScrollHelper.h"

namespace Gui::Loginbonus {

COMPONENT_TYPE(LoginBonusItemMotionHandler, Core::BaseBehaviour, FIELD("day", m_dayLabel),
               FIELD("icon", m_icon), FIELD("amount", m_numText), FIELD("stamp", m_stampObject));
COMPONENT_TYPE(LoginBonusListViewController, Core::BaseBehaviour, FIELD("title", m_title),
               FIELD("period", m_period), FIELD("day", m_day), FIELD("days", m_days),
               FIELD("scroll", m_ListScrollRect), FIELD("prize", m_priseImage),
               FIELD("prizeText", m_priseText), OPTIONAL_FIELD("flyingStamp", m_stampRoot),
               OPTIONAL_FIELD("sparks", m_particle));

using Core::LoginBonusType;
using Core::ServerTimer;
using CoreManager::LoginBonus::LoginBonusManager;
using CoreManager::LoginBonus::LoginBonusMasterModel;

UILoginBonusModel UILoginBonusModel::SetData(const CoreManager::LoginBonus::LoginBonusModel& bonus,
                                             bool isBoard) {
    return SetData(*bonus.MainMaster, bonus.LoginCount, isBoard);
}

UILoginBonusModel UILoginBonusModel::SetData(const CoreManager::LoginBonus::LoginBonusMainMasterModel& master,
                                             int32_t loginCount, bool isBoard) {
    UILoginBonusModel model{.LoginBonusType = static_cast<::Core::LoginBonusType>(master.LoginBonusType),
                            .Title = master.LoginBonusName,
                            .FromDate = master.FromDate,
                            .ToDate = master.ToDate,
                            .PriseImage = master.SpotImage,
                            .PriseText = master.SpotText,
                            .NaviCharaName = master.CharacterName,
                            .NaviCharaText = master.CharacterText,
                            .Today = loginCount - 1,
                            .Days = {}};

    // Only the board shows today's stamp from the start. Elsewhere an animation adds it.
    const int32_t receivedDays = isBoard ? loginCount : loginCount - 1;
    const auto& tables = Core::Library<LoginBonusManager>()->LoginBonusMaster;
    for (int32_t day = 1; day <= master.LoginBonusDays; ++day) {
        const auto rewards =
            Core::AllRows(tables, &LoginBonusMasterModel::LoginBonusRewardMasters, [&](const auto& row) {
                return row.LoginBonusId == master.LoginBonusId && row.LoginCount == day;
            });
        if (rewards.empty()) break;
        const auto& reward = *rewards.back(); // a cell shows only one of them
        const CommonItemModel item(static_cast<Core::ItemType>(reward.LoginItemKind), reward.LoginItemId,
                                   reward.LoginItemAmount);
        model.Days.push_back({.Item = item, .IsReceived = day <= receivedDays});
    }
    return model;
}

void LoginBonusItemMotionHandler::SetDaylyData(int32_t day, const UILoginBonusModel::Day& data,
                                               const IconAction& onClickIcon,
                                               const AssetSlotBase::UnloadListAction& addUnloadList) {
    m_dayLabel->SetText(Engine::Format(MessageConstants::DayText, day));
    const CommonItemModel& item = data.Item;
    RewardTile::Show(*m_icon, item, addUnloadList);
    if (item.CharacterMaster)
        m_icon->Host().GetComponent<Engine::Button>()->SetEnabled(false); // the popup only describes items
    else
        m_icon->SetTapAction([onClickIcon, item] { onClickIcon(item); }, /*isDefaultSe=*/false);
    m_numText->SetText(Engine::Format(MessageConstants::LoginBonusAmount, item.Count));
    m_stampObject->SetActive(data.IsReceived);
}

void LoginBonusListViewController::SetParameter(const UILoginBonusModel& model,
                                                const LoginBonusItemMotionHandler::IconAction& onClickIcon,
                                                const AssetSlotBase::UnloadListAction& addUnloadList) {
    ResetParameter();
    m_today = model.Today;
    m_title->SetText(model.Title);
    m_period->SetText(GetPeriodText(model));

    for (size_t day = 0; day < model.Days.size(); ++day) {
        Engine::SceneObject& copy = m_day->Host().Copy(m_days);
        copy.SetActive(true);
        m_itemHandlers.push_back(copy.GetComponent<LoginBonusItemMotionHandler>());
        m_itemHandlers.back()->SetDaylyData(static_cast<int32_t>(day) + 1, model.Days[day], onClickIcon,
                                            addUnloadList);
    }

    m_priseText->SetText(model.PriseText);
    if (!model.PriseImage.empty())
        m_prise.Show(Engine::Format(AssetBundleNameConst::AssetName_CharacterCard, model.PriseImage),
                     addUnloadList, IntoImage(m_priseImage));
    StartRoutine(ScrollToToday(static_cast<int32_t>(model.Days.size())));
}

// The layout places the cells one frame later.
Engine::Routine LoginBonusListViewController::ScrollToToday(int32_t days) {
    co_await Engine::NextFrame();
    m_ListScrollRect->SetVerticalPosition(ScrollPositionOf(m_today, days));
}

// Keeps today's row near the middle of the visible ones.
float LoginBonusListViewController::ScrollPositionOf(int32_t today, int32_t days) {
    constexpr int32_t DaysPerRow = 5, VisibleRows = 3;
    const int32_t rows = (days - 1) / DaysPerRow + 1; // the last one may be incomplete
    const int32_t row = today / DaysPerRow + 1;
    if (rows <= VisibleRows || row < VisibleRows) return 1; // the top; 0 is the bottom
    // A month has six or seven rows: this is exact for six, and close enough for seven.
    const float fromTop = static_cast<float>(2 * (row - 2)) / static_cast<float>(rows);
    return std::clamp(1 - fromTop, 0.0f, 1.0f);
}

Engine::Routine LoginBonusListViewController::DoGetItemAction() {
    constexpr float Pause = 1, FlightTime = 0.45f, BounceTime = 0.25f;
    constexpr float FlyingScale = 7, LandingScale = 1.35f;
    const bool isTodayOnSheet = m_today >= 0 && m_today < std::ssize(m_itemHandlers);
    if (!isTodayOnSheet) co_return;
    co_await Engine::Seconds(Pause);

    // The sheet isn't filled again before this has ended, so the cell with the stamp stays.
    Engine::SceneObject& stamp = m_itemHandlers[static_cast<size_t>(m_today)]->Stamp();
    if (m_stampRoot) {
        Engine::SceneObject& flyingStamp = *m_stampRoot;
        flyingStamp.SetLocalPosition({});
        flyingStamp.SetLocalScale(FlyingScale);
        flyingStamp.SetActive(true);
        const auto picture = flyingStamp.GetComponent<Engine::Image>();
        picture->SetAlpha(0);
        picture->FadeTo(1, FlightTime / 3);
        Engine::Tweens::Move(flyingStamp, stamp.WorldPosition(), FlightTime).SetEase(Engine::Ease::InQuad);
        Engine::Tweens::Scale(flyingStamp, 1, FlightTime).SetEase(Engine::Ease::InQuad);
        co_await Engine::Seconds(FlightTime);
        flyingStamp.SetActive(false);
    }

    stamp.SetActive(true);
    stamp.SetLocalScale(LandingScale);
    Engine::Tweens::Scale(stamp, 1, BounceTime).SetEase(Engine::Ease::OutBack);
    if (m_particle) {
        m_particle->Host().SetWorldPosition(stamp.WorldPosition());
        m_particle->Play();
    }
    Core::Sound::SoundManager::Instance()->PlaySe(Core::SeType::ChestOpen);
    co_await Engine::Seconds(Pause);
}

void LoginBonusListViewController::ResetParameter() {
    m_title->SetText("");
    m_period->SetText("");
    for (const auto& day : std::exchange(m_itemHandlers, {})) day->Host().Destroy();
    m_today = -1;
    m_priseText->SetText("");
    m_prise.Forget();
    IntoImage(m_priseImage)(nullptr); // hides it
}

// Sheets that start separately for each player have no dates to show.
std::string LoginBonusListViewController::GetPeriodText(const UILoginBonusModel& model) {
    const bool startsPerPlayer =
        model.LoginBonusType == LoginBonusType::SPECIAL || model.LoginBonusType == LoginBonusType::COMEBACK;
    if (startsPerPlayer || model.FromDate.empty() || model.ToDate.empty()) return "";
    const auto day = [](const std::string& date) {
        return ServerTimer::GetStringDateSpecifiedFormat(date, ServerTimer::DefaultDateFormat,
                                                         MessageConstants::LoginMMDD);
    };
    return MessageConstants::LoginPeriod + day(model.FromDate) + MessageConstants::PeriodSymbol +
           day(model.ToDate);
}

} // namespace Gui::Loginbonus
