#pragma once

#include "features/item/widgets/CommonItemModel.h"
#include "features/loginBonus/records/LoginBonusModel.h"
#include "framework/BaseBehaviour.h"

namespace Engine {
class Label;
class ScrollView;
} // namespace Engine

namespace Gui {
class ItemIcon;
}

namespace Gui::Loginbonus {

// A sheet of login bonuses as it is shown: what each day gives, and what the player has already.
struct UILoginBonusModel {
    struct Day {
        CommonItemModel Item;
        bool IsReceived;
    };

    // On the board today's reward counts as received; the login's own screen still has to stamp it.
    static UILoginBonusModel SetData(const CoreManager::LoginBonus::LoginBonusModel& bonus, bool isBoard);
    static UILoginBonusModel SetData(const CoreManager::LoginBonus::LoginBonusMainMasterModel& master,
                                     int32_t loginCount, bool isBoard);

    ::Core::LoginBonusType LoginBonusType{};
    std::string Title;
    std::string FromDate, ToDate;
    std::vector<Day> Days; // up to the first that has no reward
};

// One day of a sheet.
class LoginBonusItemMotionHandler : public Core::BaseBehaviour {
    COMPONENT(LoginBonusItemMotionHandler)
public:
    using IconAction = std::function<void(const CommonItemModel& item)>;
    void SetDaylyData(int32_t day, const UILoginBonusModel::Day& data, const IconAction& onClickIcon);

private:
    Engine::Ref<Engine::Label> m_dayLabel;
    Engine::Ref<ItemIcon> m_icon;
    Engine::Ref<Engine::SceneObject> m_stampObject; // received
};

// A sheet, five days to a row.
class LoginBonusListViewController : public Core::BaseBehaviour {
    COMPONENT(LoginBonusListViewController)
public:
    void SetParameter(const UILoginBonusModel& model,
                      const LoginBonusItemMotionHandler::IconAction& onClickIcon);
    void ResetParameter(); // nothing is shown

private:
    static std::string GetPeriodText(const UILoginBonusModel& model);

    Engine::Ref<Engine::Label> m_title, m_period;
    Engine::Ref<LoginBonusItemMotionHandler> m_day; // hidden; copied for each day
    Engine::Ref<Engine::SceneObject> m_days;
    Engine::Ref<Engine::ScrollView> m_ListScrollRect;
};

} // namespace Gui::Loginbonus
