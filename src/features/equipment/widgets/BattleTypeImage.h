#pragma once

#include "bundles/ImageResourcesPathConstants.h"
#include "engine/assets/Resources.h"
#include "engine/draw/Image.h"
#include "engine/text/Format.h"

namespace Gui {

// The mark of a battle type; widgets without a place for it are passed over.
inline void ShowBattleType(const Engine::Ref<Engine::Image>& image, int32_t battleUnitType) {
    if (!image) return;
    image->SetSprite(Engine::Resources::Load<Engine::Picture>(
        Engine::Format(ImageResourcesPathConstants::CharacterBattleTypeIcon_N_Path, battleUnitType)));
}

} // namespace Gui
