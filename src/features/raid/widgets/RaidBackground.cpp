#include "features/raid/widgets/RaidBackground.h"

#include "bundles/AssetBundleNameConst.h"
#include "bundles/AssetbundleHelper.h"
#include "engine/draw/Image.h"
#include "engine/text/Format.h"

namespace Gui {

COMPONENT_TYPE(RaidBackground, Core::BaseBehaviour, FIELD("image", m_image));

void RaidBackground::Show(int32_t backgroundId, const AssetSlotBase::UnloadListAction& addUnloadList,
                          Callback then) {
    const std::string name = Engine::Format(AssetBundleNameConst::AssetName_BattleBg, backgroundId);
    addUnloadList(name);
    m_requestedPicture = name;
    AssetbundleHelper::Instance()->GetLargeAsset<Engine::Picture>(
        name, name,
        [self = Engine::Ref(this), name, then](const auto& picture) {
            if (self && picture && self->m_requestedPicture == name) self->m_image->SetSprite(picture);
            then();
        },
        then);
}

const Engine::Ptr<Engine::Picture>& RaidBackground::Picture() const {
    return m_image->Sprite();
}

} // namespace Gui
