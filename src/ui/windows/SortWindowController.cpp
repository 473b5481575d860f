#include "ui/windows/SortWindowController.h"

#include "engine/stage/SceneObject.h"
#include "framework/sound/SeType.h"
#include "framework/sound/SoundManager.h"

namespace Gui {

COMPONENT_TYPE(SortWindowController, Core::BaseBehaviour, FIELD("keyTabs", m_paramsTabController),
               FIELD("directionTabs", m_sortTabController), FIELD("titles", m_buttonTitles),
               FIELD("keys", m_sortTypeButtons), FIELD("descending", m_descendingOrderButton),
               FIELD("ascending", m_ascendingOrderButton), OPTIONAL_FIELD("reset", m_resetButton));
COMPONENT_TYPE(SimpleSortController, Core::BaseBehaviour, FIELD("window", m_sortController));

void SortWindowController::InitiallizeCommonController(const std::vector<std::string>& buttonTitle,
                                                       ReturnAction callback, int32_t defaultindex) {
    m_returnCommonAction = std::move(callback);
    m_pushButtonIndex = m_defaultIndex = defaultindex;
    for (size_t index = 0; index < buttonTitle.size(); ++index)
        m_buttonTitles.at(index)->SetText(buttonTitle[index]);

    const auto listen = [this](const Engine::Ref<Engine::Button>& button, Callback clicked) {
        Listen(button, Core::SeType::None, std::move(clicked)); // Report plays their sounds
    };
    for (size_t index = 0; index < m_sortTypeButtons.size(); ++index) {
        const Engine::Ref<Engine::Button>& button = m_sortTypeButtons[index];
        button->Host().SetActive(index < buttonTitle.size());
        listen(button, [this, name = button->Host().Name()] {
            OnClickCommonButton(name);
            m_paramsTabController->OnClickTabButton(name);
        });
    }

    const std::string descending = m_descendingOrderButton->Host().Name();
    listen(m_descendingOrderButton, [this, descending] {
        OnClickCommonDescendButton();
        m_sortTabController->OnClickTabButton(descending);
    });
    listen(m_ascendingOrderButton, [this, name = m_ascendingOrderButton->Host().Name()] {
        OnClickCommonAscendButton();
        m_sortTabController->OnClickTabButton(name);
    });

    if (m_resetButton)
        listen(m_resetButton, [this, descending] {
            OnClickCommonResetButton();
            m_paramsTabController->OnClickTabButton(
                m_sortTypeButtons.at(static_cast<size_t>(m_defaultIndex))->Host().Name());
            m_sortTabController->OnClickTabButton(descending);
        });

    m_paramsTabController->SetInitIndex(defaultindex);
    m_paramsTabController->SetUp();
}

void SortWindowController::OnClickCommonButton(const std::string& nameData) {
    m_pushButtonIndex = std::stoi(nameData); // the buttons are called "0", "1", ...
    Report(/*isReset=*/false, Core::SeType::MenuSelect);
}

void SortWindowController::ChooseDirection(bool descend) {
    m_descend = descend;
    Report(/*isReset=*/false, Core::SeType::MenuSelect);
}

void SortWindowController::OnClickCommonResetButton() {
    m_descend = true;
    m_pushButtonIndex = m_defaultIndex;
    Report(/*isReset=*/true, Core::SeType::Click);
}

void SortWindowController::Report(bool isReset, Core::SeType sound) {
    const ReturnAction report = m_returnCommonAction; // it may set up this window again
    report({m_pushButtonIndex, m_descend, isReset});
    Core::Sound::SoundManager::Instance()->PlaySe(sound);
}

void SimpleSortController::Initiallize(Callback changeCallBack) {
    m_changeCallBack = std::move(changeCallBack);
    m_sortTypeModel.InitializeModel(0);
    m_sortController->InitiallizeCommonController(
        /*buttonTitle=*/{}, [this](const SortTypeModel& chosen) { SortControllerAction(chosen); },
        /*defaultindex=*/0);
    m_sortController->Host().SetActive(true);
}

void SimpleSortController::SortControllerAction(const SortTypeModel& sortTypeModel) {
    m_sortTypeModel = sortTypeModel;
    m_changeCallBack();
}

} // namespace Gui
