#pragma once

#include "scenes/ScreenContext.h"

#include <limits>

namespace Gui::Barrack {

// Shows any character, owned or not, with the data of the tables: its card, skills and proposals.
//
//     CharacterPreviewContext::OpenCharacterPreview(MoveScenePoint::Home, characterId);
class CharacterPreviewContext : public ScreenContext<CharacterPreviewContext> {
    COMPONENT(CharacterPreviewContext)
public:
    static constexpr auto SceneName = LoadSceneConst::CHARACTER_PREVIEW;
    static constexpr auto Point = MoveScenePoint::None;

    static constexpr int32_t MaxLimitBreaks = std::numeric_limits<int32_t>::max();
    static void OpenCharacterPreview(const ScreenName& from, int32_t characterId,
                                     int32_t limitBreaks = MaxLimitBreaks);

    void StartCommand() override;
};

} // namespace Gui::Barrack
