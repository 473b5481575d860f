#pragma once

#include "engine/Ptr.h"
#include "engine/widgets/Button.h"
#include "framework/BaseBehaviour.h"
#include "ui/buttons/UITabButton.h"
#include "ui/windows/FilterTypeModel.h"

#include <functional>
#include <string_view>

namespace Gui {

// The window in which the player chooses which characters a list shows. It only reports the choice, always in
// the same record, so callers that keep the record see later choices, too. Its flag buttons are called
// "Fire", "Water", ... "Wisdom"; each has a UITabButton.
class FilterWindowController : public Core::BaseBehaviour {
    COMPONENT(FilterWindowController)
public:
    using ReturnAction = std::function<void(const Engine::Ptr<FilterTypeModel>&)>;

    void InitiallizeController(ReturnAction callback);

    void OnClickParamButton(std::string_view buttonName);
    virtual void OnClickResetButton();
    void ResetAll() { OnClickResetButton(); }
    void InitializeBy(Core::BattleActionType potential); // turns on only that battle type

    // For buttons that have their own sound and look in the scene file.
    void OnClickFireButton() { Flip(&FilterTypeModel::Fire); }
    void OnClickWaterButton() { Flip(&FilterTypeModel::Water); }
    void OnClickGrassButton() { Flip(&FilterTypeModel::Grass); }
    void OnClickLightButton() { Flip(&FilterTypeModel::Light); }
    void OnClickDarkButton() { Flip(&FilterTypeModel::Dark); }
    void OnClickPhysicalButton() { Flip(&FilterTypeModel::Physical); }
    void OnClickSpeedButton() { Flip(&FilterTypeModel::Speed); }
    void OnClickStrengthButton() { Flip(&FilterTypeModel::Strength); }
    void OnClickTechniqueButton() { Flip(&FilterTypeModel::Technique); }
    void OnClickMindButton() { Flip(&FilterTypeModel::Mind); }
    void OnClickWisdomButton() { Flip(&FilterTypeModel::Wisdom); }

    static std::string_view GetButtonNameBy(Core::BattleActionType type); // empty for none

protected:
    void Report();

    Engine::Ptr<FilterTypeModel> m_nowStatus = Engine::MakePtr<FilterTypeModel>();

private:
    struct Flag {
        std::string_view Name;
        bool FilterTypeModel::*IsOn;
        Core::BattleActionType Potential; // 0 for an attribute
    };
    static const Flag Flags[];

    void Flip(bool FilterTypeModel::*flag);
    void ShowTab(const Flag& flag);

    std::vector<Engine::Ref<Engine::Button>> m_flagButtons; // identified by their names
    Engine::Ref<Engine::Button> m_resetButton;
    ReturnAction m_returnAction;
};

} // namespace Gui
