#pragma once

#include "engine/time/Routine.h"
#include "features/item/widgets/CommonItemModel.h"
#include "features/loginBonus/records/LoginBonusModel.h"
#include "framework/BaseBehaviour.h"
#include "ui/AssetSlot.h"

namespace Engine {
class Image;
class Label;
class Particles;
class Picture;
class ScrollView;
} // namespace Engine

namespace Gui {
class CommonCharacterIconHandler;
}

namespace Gui::Loginbonus {

// The contents of a login bonus sheet: each day's reward, and whether the player has received it.
struct UILoginBonusModel {
    struct Day {
        CommonItemModel Item;
        bool IsReceived;
    };

    // isBoard marks today's reward as received. The login bonus screen passes false and animates the stamp.
    static UILoginBonusModel SetData(const CoreManager::LoginBonus::LoginBonusModel& bonus, bool isBoard);
    static UILoginBonusModel SetData(const CoreManager::LoginBonus::LoginBonusMainMasterModel& master,
                                     int32_t loginCount, bool isBoard);

    ::Core::LoginBonusType LoginBonusType{};
    std::string Title;
    std::string FromDate, ToDate;
    std::string PriseImage, PriseText;        // the card of the character to win, and a text about them
    std::string NaviCharaName, NaviCharaText; // the character who presents it, and their words
    int32_t Today = -1;                       // index in Days; below 0 before the first day
    std::vector<Day> Days;                    // up to the first day without a reward

    bool IsFinished() const { return Today >= std::ssize(Days); }
};

// One day of a sheet.
class LoginBonusItemMotionHandler : public Core::BaseBehaviour {
    COMPONENT(LoginBonusItemMotionHandler)
public:
    using IconAction = std::function<void(const CommonItemModel& item)>;
    // A tap does nothing if the reward is a character.
    void SetDaylyData(int32_t day, const UILoginBonusModel::Day& data, const IconAction& onClickIcon,
                      const AssetSlotBase::UnloadListAction& addUnloadList);

    Engine::SceneObject& Stamp() const { return *m_stampObject; }

private:
    Engine::Ref<Engine::Label> m_dayLabel, m_numText;
    Engine::Ref<CommonCharacterIconHandler> m_icon;
    Engine::Ref<Engine::SceneObject> m_stampObject; // received
};

// Shows a sheet, five days to a row, scrolled to today.
class LoginBonusListViewController : public Core::BaseBehaviour {
    COMPONENT(LoginBonusListViewController)
public:
    void SetParameter(const UILoginBonusModel& model,
                      const LoginBonusItemMotionHandler::IconAction& onClickIcon,
                      const AssetSlotBase::UnloadListAction& addUnloadList);
    void ResetParameter(); // empties the sheet

    // Animates the stamp onto today's cell. Does nothing if today isn't on the sheet.
    Engine::Routine DoGetItemAction();

    static float ScrollPositionOf(int32_t today, int32_t days); // 1 is the top

private:
    static std::string GetPeriodText(const UILoginBonusModel& model);
    Engine::Routine ScrollToToday(int32_t days);

    Engine::Ref<Engine::Label> m_title, m_period;
    Engine::Ref<LoginBonusItemMotionHandler> m_day; // a hidden template, copied for each day
    Engine::Ref<Engine::SceneObject> m_days;
    Engine::Ref<Engine::ScrollView> m_ListScrollRect;
    Engine::Ref<Engine::Image> m_priseImage;
    Engine::Ref<Engine::Label> m_priseText;
    Engine::Ref<Engine::SceneObject> m_stampRoot; // the moving stamp; optional
    Engine::Ref<Engine::Particles> m_particle;    // sparks where it lands; optional
    AssetSlot<Engine::Picture> m_prise{*this};
    std::vector<Engine::Ref<LoginBonusItemMotionHandler>> m_itemHandlers;
    int32_t m_today = -1;
};

} // namespace Gui::Loginbonus
