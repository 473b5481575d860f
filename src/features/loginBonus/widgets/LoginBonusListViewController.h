#pragma once

#include "engine/time/Routine.h"
#include "features/item/widgets/CommonItemModel.h"
#include "features/loginBonus/records/LoginBonusModel.h"
#include "framework/BaseBehaviour.h"
#include "ui/AssetPlace.h"

namespace Engine {
class Image;
class Label;
class Picture;
class ScrollView;
} // namespace Engine

namespace Gui {
class CommonCharacterIconHandler;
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
    std::string PriseImage, PriseText;        // the card of whom the sheet leads to, and words about it
    std::string NaviCharaName, NaviCharaText; // who presents it, and what they say
    int32_t Today = -1;                       // among the days; below 0 before the first
    std::vector<Day> Days;                    // up to the first that has no reward

    bool IsFinished() const { return Today >= std::ssize(Days); }
};

// One day of a sheet.
class LoginBonusItemMotionHandler : public Core::BaseBehaviour {
    COMPONENT(LoginBonusItemMotionHandler)
public:
    using IconAction = std::function<void(const CommonItemModel& item)>;
    // Heroes show themselves, and a tap on them does nothing.
    void SetDaylyData(int32_t day, const UILoginBonusModel::Day& data, const IconAction& onClickIcon,
                      const AssetPlaceBase::UnloadListAction& addUnloadList);

    Engine::SceneObject& Stamp() const { return *m_stampObject; }

private:
    Engine::Ref<Engine::Label> m_dayLabel, m_numText;
    Engine::Ref<CommonCharacterIconHandler> m_icon;
    Engine::Ref<Engine::SceneObject> m_stampObject; // received
};

// A sheet, five days to a row. It opens where today is.
class LoginBonusListViewController : public Core::BaseBehaviour {
    COMPONENT(LoginBonusListViewController)
public:
    void SetParameter(const UILoginBonusModel& model,
                      const LoginBonusItemMotionHandler::IconAction& onClickIcon,
                      const AssetPlaceBase::UnloadListAction& addUnloadList);
    void ResetParameter(); // nothing is shown

    // The stamp flies onto today's cell. A sheet without today is done at once.
    Engine::Routine DoGetItemAction();

    static float ScrollPositionOf(int32_t today, int32_t days); // 1 is the top

private:
    static std::string GetPeriodText(const UILoginBonusModel& model);
    Engine::Routine PlaceScroll(int32_t days);

    Engine::Ref<Engine::Label> m_title, m_period;
    Engine::Ref<LoginBonusItemMotionHandler> m_day; // hidden; copied for each day
    Engine::Ref<Engine::SceneObject> m_days;
    Engine::Ref<Engine::ScrollView> m_ListScrollRect;
    Engine::Ref<Engine::Image> m_priseImage; // these three may be missing
    Engine::Ref<Engine::Label> m_priseText;
    Engine::Ref<Engine::SceneObject> m_stampRoot; // the stamp that flies
    AssetPlace<Engine::Picture> m_prise{*this};
    std::vector<Engine::Ref<LoginBonusItemMotionHandler>> m_itemHandlers;
    int32_t m_today = -1;
};

} // namespace Gui::Loginbonus
