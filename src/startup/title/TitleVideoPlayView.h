#pragma once

#include "framework/BaseBehaviour.h"

#include <string>

namespace Gui {

// The film before the title, where a background brings one. This edition of the game shows no films: the
// title goes on at once, and the log names the film that was wanted.
class TitleVideoPlayView : public Core::BaseBehaviour {
    COMPONENT(TitleVideoPlayView)
public:
    void Play(const Callback& endCallback) const;

private:
    std::string m_loadVideoPath;
};

} // namespace Gui
