#pragma once

#include "framework/BaseBehaviour.h"

#include <string>
#include <vector>

namespace Engine {
class ScrollView;
}

namespace Gui::Adventure {

// The backlog: everything said so far, to read again.
class StoryLog : public Core::BaseBehaviour {
    COMPONENT(StoryLog)
public:
    void Add(const std::string& who, const std::string& text) { m_lines.push_back({who, text}); }
    void Open(); // scrolled to the latest line
    void Close();
    bool IsOpen() const;

private:
    struct Line {
        std::string Who, Text;
    };
    Engine::Routine ShowEnd();

    Engine::Ref<Engine::ScrollView> m_scroll;
    Engine::Ref<Engine::SceneObject> m_line; // template, copied for each line
    std::vector<Line> m_lines;
    size_t m_shown = 0;
};

} // namespace Gui::Adventure
