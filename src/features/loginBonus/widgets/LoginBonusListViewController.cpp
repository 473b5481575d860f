#include "features/loginBonus/widgets/LoginBonusListViewController.h"

#include "bundles/AssetBundleNameConst.h"
#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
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
               FIELD("scroll", m_ListScrollRect), OPTIONAL_FIELD("prize", m_priseImage),
               OPTIONAL_FIELD("prizeText", m_priseText), OPTIONAL_FIELD("flyingStamp", m_stampRoot));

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
    const auto& bundle = Core::Library<LoginBonusManager>()->LoginBonusMaster;
    for (int32_t day = 1; day <= master.LoginBonusDays; ++day) {
        const auto rewards =
            Core::AllRows(bundle, &LoginBonusMasterModel::LoginBonusRewardMasters, [&](const auto& row) {
                return row.LoginBonusId == master.LoginBonusId && row.LoginCount == day;
            });
        if (rewards.empty()) break;
        const auto& reward = *rewards.back();
        model.Days.push_back({CommonItemModel(static_cast<Core::ItemType>(reward.LoginItemKind),
                                              reward.LoginItemId, reward.LoginItemAmount),
                              isBoard ? day <= loginCount : day < loginCount});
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
        m_icon->Host().GetComponent<Engine::Button>()->SetEnabled(false);
    else
        m_icon->SetTapAction([onClickIcon, item] { onClickIcon(item); }, false);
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
    if (m_priseText) m_priseText->SetText(model.PriseText);
    if (m_priseImage && !model.PriseImage.empty())
        m_prise.Show(Engine::Format(AssetBundleNameConst::AssetName_CharacterCard, model.PriseImage),
                     addUnloadList, IntoImage(m_priseImage));
    StartRoutine(ScrollToToday(static_cast<int32_t>(model.Days.size())));
}

// The layout places the cells one frame later.
Engine::Routine LoginBonusListViewController::ScrollToToday(int32_t days) {
    co_await Engine::NextFrame();
    m_ListScrollRect->SetVerticalPosition(ScrollPositionOf(m_today, days));
}

float LoginBonusListViewController::ScrollPositionOf(int32_t today, int32_t days) {
    constexpr int32_t perRow = 5, shownRows = 3;
    if (days <= perRow * shownRows) return 1;
    const int32_t rows = (days - 1) / perRow + 1;
    int32_t row = today / perRow + 1;
    if (rows > perRow && row == rows) --row;
    if (row < shownRows) return 1;
    return std::clamp(1 - static_cast<float>(2 * (row - 2)) / static_cast<float>(rows), 0.0f, 1.0f);
}

Engine::Routine LoginBonusListViewController::DoGetItemAction() {
    constexpr float pause = 1, flight = 0.45f, large = 7;
    if (m_today < 0 || m_today >= std::ssize(m_itemHandlers)) co_return;
    co_await Engine::Seconds(pause);
    Engine::SceneObject& resting = m_itemHandlers[static_cast<size_t>(m_today)]->Stamp();
    if (m_stampRoot) {
        Engine::SceneObject& flying = *m_stampRoot;
        flying.SetLocalPosition({});
        flying.SetLocalScale(large);
        flying.SetActive(true);
        const auto picture = flying.GetComponent<Engine::Image>();
        picture->SetAlpha(0);
        picture->FadeTo(1, flight / 3);
        Engine::Tweens::Move(flying, resting.WorldPosition(), flight).SetEase(Engine::Ease::InQuad);
        Engine::Tweens::Scale(flying, 1, flight).SetEase(Engine::Ease::InQuad);
        co_await Engine::Seconds(flight);
        flying.SetActive(false);
    }
    resting.SetActive(true);
    resting.SetLocalScale(1.35f);
    Engine::Tweens::Scale(resting, 1, 0.25f).SetEase(Engine::Ease::OutBack);
    Core::Sound::SoundManager::Instance()->PlaySe(Core::SeType::ChestOpen);
    co_await Engine::Seconds(pause);
}

void LoginBonusListViewController::ResetParameter() {
    m_title->SetText("");
    m_period->SetText("");
    for (const auto& day : std::exchange(m_itemHandlers, {})) day->Host().Destroy();
    m_today = -1;
    if (m_priseText) m_priseText->SetText("");
    if (m_priseImage) {
        m_prise.Forget();
        IntoImage(m_priseImage)(nullptr);
    }
}

// Sheets that start separately for each player have no dates to show.
std::string LoginBonusListViewController::GetPeriodText(const UILoginBonusModel& model) {
    if (model.LoginBonusType == LoginBonusType::SPECIAL || model.LoginBonusType == LoginBonusType::COMEBACK ||
        model.FromDate.empty() || model.ToDate.empty())
        return "";
    const auto day = [](const std::string& date) {
        return ServerTimer::GetStringDateSpecifiedFormat(date, ServerTimer::DefaultDateFormat,
                                                         MessageConstants::LoginMMDD);
    };
    return MessageConstants::LoginPeriod + day(model.FromDate) + MessageConstants::PeriodSymbol +
           day(model.ToDate);
}

} // namespace Gui::Loginbonus
