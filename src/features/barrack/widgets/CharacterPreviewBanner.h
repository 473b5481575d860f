#pragma once

#include "engine/draw/Picture.h"
#include "framework/BaseBehaviour.h"
#include "ui/AssetSlot.h"

#include <string>

namespace Engine {
class Image;
class Label;
} // namespace Engine

namespace Gui::Barrack {

// A banner with one skill or proposal of a character, and what unlocks it.
class CharacterPreviewBanner : public Core::BaseBehaviour {
    COMPONENT(CharacterPreviewBanner)
public:
    void Init(const std::string& name, const std::string& description, const std::string& requirement = "");
    void SetActive(bool isActive);
    void SetLock(bool isActive);
    void SetFacilityIcon(const std::string& assetName);
    void SetEquipmentIcon(int32_t equipmentId);

private:
    Engine::Ref<Engine::SceneObject> m_lock, m_unlock;
    Engine::Ref<Engine::Image> m_icon; // may be null, and so may m_requirement
    Engine::Ref<Engine::Label> m_name, m_description, m_requirement;
    AssetSlot<Engine::Picture> m_picture{*this};
};

} // namespace Gui::Barrack
