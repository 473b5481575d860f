#include "ui/windows/FilterWindowController.h"

#include "engine/stage/SceneObject.h"
#include "framework/sound/SeType.h"
#include "framework/sound/SoundManager.h"

namespace Gui {

COMPONENT_TYPE(FilterWindowController, Core::BaseBehaviour, FIELD("flags", m_flagButtons),
               FIELD("reset", m_resetButton), OPERATION(OnClickFireButton), OPERATION(OnClickWaterButton),
               OPERATION(OnClickGrassButton), OPERATION(OnClickLightButton), OPERATION(OnClickDarkButton),
               OPERATION(OnClickPhysicalButton), OPERATION(OnClickSpeedButton),
               OPERATION(OnClickStrengthButton), OPERATION(OnClickTechniqueButton),
               OPERATION(OnClickMindButton), OPERATION(OnClickWisdomButton));

namespace {

constexpr Core::BattleActionType Attribute{}; // in place of a battle type, for the flags of attributes

void Sound(Core::SeType type) {
    Core::Sound::SoundManager::Instance()->PlaySe(type);
}

} // namespace

const FilterWindowController::Flag FilterWindowController::Flags[] = {
    {"Fire", &FilterTypeModel::Fire, Attribute},
    {"Water", &FilterTypeModel::Water, Attribute},
    {"Grass", &FilterTypeModel::Grass, Attribute},
    {"Light", &FilterTypeModel::Light, Attribute},
    {"Dark", &FilterTypeModel::Dark, Attribute},
    {"Physical", &FilterTypeModel::Physical, Core::BattleActionType::Body},
    {"Speed", &FilterTypeModel::Speed, Core::BattleActionType::Speed},
    {"Strength", &FilterTypeModel::Strength, Core::BattleActionType::Strength},
    {"Technique", &FilterTypeModel::Technique, Core::BattleActionType::Technique},
    {"Mind", &FilterTypeModel::Mind, Core::BattleActionType::Mental},
    {"Wisdom", &FilterTypeModel::Wisdom, Core::BattleActionType::Knowledge},
};

void FilterWindowController::InitiallizeController(ReturnAction callback) {
    m_returnAction = std::move(callback);
    for (const Engine::Ref<Engine::Button>& button : m_flagButtons)
        Listen(button, Core::SeType::None,
               [this, name = button->Host().Name()] { OnClickParamButton(name); });
    Listen(m_resetButton, Core::SeType::None, [this] { OnClickResetButton(); });
}

void FilterWindowController::Flip(bool FilterTypeModel::*flag) {
    bool& isOn = m_nowStatus.Get()->*flag;
    isOn = !isOn;
    Report();
}

void FilterWindowController::Report() {
    const ReturnAction report = m_returnAction; // it may set up this window again
    report(m_nowStatus);
}

void FilterWindowController::ShowTab(const Flag& flag) {
    for (const Engine::Ref<Engine::Button>& button : m_flagButtons)
        if (button->Host().Name() == flag.Name)
            button->Host().GetComponent<UITabButton>()->SetOnImage(m_nowStatus.Get()->*flag.IsOn);
}

void FilterWindowController::OnClickParamButton(std::string_view buttonName) {
    Sound(Core::SeType::MenuSelect);
    for (const Flag& flag : Flags) {
        if (flag.Name != buttonName) continue;
        Flip(flag.IsOn);
        ShowTab(flag);
    }
}

void FilterWindowController::OnClickResetButton() {
    Sound(Core::SeType::Click);
    m_nowStatus->ResetInitialize();
    m_nowStatus->Reset = true;
    Report();
    for (const Flag& flag : Flags) ShowTab(flag);
}

void FilterWindowController::InitializeBy(Core::BattleActionType potential) {
    for (const Flag& flag : Flags) {
        if (flag.Potential == Attribute) continue; // attributes stay as the player has set them
        m_nowStatus.Get()->*flag.IsOn = false;
        ShowTab(flag);
    }
    OnClickParamButton(GetButtonNameBy(potential)); // turns this one on and reports the choice
}

std::string_view FilterWindowController::GetButtonNameBy(Core::BattleActionType type) {
    for (const Flag& flag : Flags)
        if (flag.Potential != Attribute && flag.Potential == type) return flag.Name;
    return {};
}

} // namespace Gui
