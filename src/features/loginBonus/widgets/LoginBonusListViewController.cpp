#include "features/loginBonus/widgets/LoginBonusListViewController.h"

#include "engine/draw/Label.h"
#include "engine/stage/SceneObject.h"
#include "engine/text/Format.h"
#include "features/item/widgets/ItemIcon.h"
#include "features/loginBonus/LoginBonusManager.h"
#include "framework/LibraryManager.h"
#include "framework/ServerTimer.h"
#include "records/MasterRows.h"
#include "ui/lists/ScrollHelper.h"
#include "ui/messages/LoginBonusMessages.h"

namespace Gui::Loginbonus {

COMPONENT_TYPE(LoginBonusItemMotionHandler, Core::BaseBehaviour, FIELD("day", m_dayLabel),
               FIELD("icon", m_icon), FIELD("stamp", m_stampObject));
COMPONENT_TYPE(LoginBonusListViewController, Core::BaseBehaviour, FIELD("title", m_title),
               FIELD("period", m_period), FIELD("day", m_day), FIELD("days", m_days),
               FIELD("scroll", m_ListScrollRect));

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
                                               const IconAction& onClickIcon) {
    m_dayLabel->SetText(Engine::Format(MessageConstants::DayText, day));
    const CommonItemModel& item = data.Item;
    m_icon->SetItemImage(item.ItemType, item.MasterId, item.Count, [onClickIcon, item] { onClickIcon(item); });
    m_stampObject->SetActive(data.IsReceived);
}

void LoginBonusListViewController::SetParameter(const UILoginBonusModel& model,
                                                const LoginBonusItemMotionHandler::IconAction& onClickIcon) {
    ResetParameter();
    m_title->SetText(model.Title);
    m_period->SetText(GetPeriodText(model));
    for (size_t day = 0; day < model.Days.size(); ++day) {
        Engine::SceneObject& copy = m_day->Host().Copy(m_days);
        copy.SetActive(true);
        copy.GetComponent<LoginBonusItemMotionHandler>()->SetDaylyData(static_cast<int32_t>(day) + 1,
                                                                       model.Days[day], onClickIcon);
    }
    ScrollHelper::SetScrollVerticalNormalizedPosition(*m_ListScrollRect,
                                                      ScrollVerticalNormalizedPosition::Top);
}

void LoginBonusListViewController::ResetParameter() {
    m_title->SetText("");
    m_period->SetText("");
    for (const auto& day : m_days->GetComponentsBelow<LoginBonusItemMotionHandler>()) day->Host().Destroy();
}

// A sheet that began with the player has no dates to tell.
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
