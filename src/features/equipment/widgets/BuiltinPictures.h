#pragma once

#include "bundles/ImageResourcesPathConstants.h"
#include "engine/assets/Resources.h"
#include "engine/draw/Image.h"
#include "engine/text/Format.h"
#include "records/Rarity.h"

namespace Gui {

// Shows the built-in pictures for battle types and rarity frames. Null images are skipped.
struct BuiltinPictures {
    static void ShowBattleType(const Engine::Ref<Engine::Image>& image, int32_t battleUnitType) {
        Show(image,
             Engine::Format(ImageResourcesPathConstants::CharacterBattleTypeIcon_N_Path, battleUnitType));
    }
    static void ShowFrame(const Engine::Ref<Engine::Image>& image, int32_t rarity) {
        Show(image, Engine::Format(ImageResourcesPathConstants::CharacterIconFrame_Path,
                                   "R" + std::to_string(Core::StarsOf(rarity))));
    }

private:
    static void Show(const Engine::Ref<Engine::Image>& image, const std::string& path) {
        if (image) image->SetSprite(Engine::Resources::Load<Engine::Picture>(path));
    }
};

} // namespace Gui
