#pragma once

#include "framework/BaseBehaviour.h"
#include "records/CharacterTypes.h"

#include <vector>

namespace Engine {
class Button;
}

namespace Gui {

class UITabButtonController;

// Asks which kind of deck to recommend (the part deck/RecommendDeck). It remembers the last choice.
class BarrackRecommendDeckView : public Core::BaseBehaviour {
    COMPONENT(BarrackRecommendDeckView)
public:
    using Chosen = std::function<void(Core::AttributeType attribute, Core::CharacterStatus status)>;

    void OnCreated() override;
    void OpenStageRecommendDeck(Chosen callback);

private:
    template <class Value> void Offer(const Engine::Ref<UITabButtonController>& tabs,
                                      const std::vector<Value>& values, Value& chosen);
    void Close();

    Engine::Ref<Engine::SceneObject> m_window;
    Engine::Ref<UITabButtonController> m_attributes, m_statuses;
    Engine::Ref<Engine::Button> m_returnButton, m_formationButton;
    Core::AttributeType m_currentAttribute = Core::AttributeType::All;
    Core::CharacterStatus m_currentCharacterStatus = Core::CharacterStatus::General;
    Chosen m_callback;
};

} // namespace Gui
