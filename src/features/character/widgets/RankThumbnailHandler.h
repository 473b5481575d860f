#pragma once

#include "framework/BaseBehaviour.h"

#include <vector>

namespace Gui {

class ImageToggleViewHandler;

// A mark for each awakening that a character can have, lit for those it has had (the part Awakenings).
class RankThumbnailHandler : public Core::BaseBehaviour {
    COMPONENT(RankThumbnailHandler)
public:
    void SetRank(int32_t awakenings, int32_t possible);

private:
    std::vector<Engine::Ref<ImageToggleViewHandler>> m_rankImages;
};

} // namespace Gui
