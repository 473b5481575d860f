#pragma once

#include "engine/Math.h"
#include "engine/stage/Component.h"

#include <optional>

namespace Gui {

// Opens a question's window a little higher or lower than usual if yes would otherwise appear where the
// player has just tapped: further taps there would answer the question before it is read.
class QuestionPlace : public Engine::Component {
    COMPONENT(QuestionPlace)
public:
    void OnEnabled() override;

private:
    Engine::Ref<Engine::SceneObject> m_yes, m_no;
    std::optional<Engine::Vector2> m_usualPosition;
};

} // namespace Gui
