#include "features/town/widgets/map/MapTreasureManager.h"

#include "bundles/TemplatePathConstants.h"
#include "engine/Log.h"
#include "engine/assets/Resources.h"
#include "engine/draw/SpriteRenderer.h"
#include "features/town/widgets/map/TownMap.h"
#include "features/town/widgets/map/TreasureBonusItemIconHandler.h"
#include "framework/ListUtils.h"
#include "framework/sound/SeType.h"
#include "framework/sound/SoundManager.h"
#include "scenes/Screens.h"

namespace Gui::Town {

using Engine::Ease;
using Engine::Tweens;

COMPONENT_TYPE(TreasureHandler, Core::BaseBehaviour, FIELD("picture", m_spriteRendrer),
               OPERATION(SelectUnit));
COMPONENT_TYPE(MapTreasureManager, Core::BaseBehaviour);

void TreasureHandler::InitTreasure(const GridHandler& grid) {
    Host().SetWorldPosition(grid.GetGridPosition());
    m_spriteRendrer->SetSortingLayer(MapOrder::Layer);
    m_spriteRendrer->SetSortingOrder(MapOrder::OfBuilding(grid.GetGridPosition().Y));
    Host().SetLocalScale(0);
    Tweens::Scale(Host(), 1, 0.5f).SetEase(Ease::OutBounce).OnComplete([this] { m_canOpenTreasure = true; });
}

void TreasureHandler::SelectUnit() {
    if (!m_canOpenTreasure) return;
    m_canOpenTreasure = false;
    Core::Sound::SoundManager::Instance()->PlaySe(Core::SeType::Click);
    Engine::Sequence vanishing{Engine::Ref<Engine::Object>(this)};
    vanishing.Append(Tweens::Scale(Host(), 1.2f, 0.3f).SetEase(Ease::OutBack))
        .Append(Tweens::Scale(Host(), 0, 0.3f).SetEase(Ease::InBack));
    vanishing.OnComplete([this] { Host().Destroy(); });
    Host().GetComponentInParents<MapTreasureManager>()->RequestGetTreasure();
}

void TreasureHandler::LoadTreasureSprite(const std::string& townTreasureAssetName) {
    m_picture.Show(townTreasureAssetName, Screens::UnloadListOf(*this),
                   [this](const Engine::Ptr<Engine::Picture>& picture) {
                       if (picture) m_spriteRendrer->SetSprite(picture);
                   });
}

void MapTreasureManager::LoadMapTreasures() {
    ClearTreasure();
    const auto chest =
        Engine::Resources::Load<Engine::ObjectTemplate>(TemplatePathConstants::HomeEventTreasure_Path);
    const auto& roads = TownMap::Of(*this).mapManager->GetGridManager()->GetRoadGridList();
    for (const auto& road : Core::ListUtils::PickAtRandom(roads, m_mapTreasureMaxCount))
        chest->Make(Host()).GetComponent<TreasureHandler>()->InitTreasure(*road);
}

void MapTreasureManager::ClearTreasure() {
    for (Engine::SceneObject* chest : Host().Children()) chest->Destroy();
}

void MapTreasureManager::RequestGetTreasure() {
    Engine::Log::Debug("RequestGetTreasure");
    const auto popup =
        Engine::Resources::Load<Engine::ObjectTemplate>(TemplatePathConstants::HomeEventTreasurePopup_Path);
    popup->Make(TownMap::Of(*this).Host())
        .GetComponent<TreasureBonusItemIconHandler>()
        ->ShowTexts("名前", "説明。。。"); // placeholders, as no event has treasures yet
}

} // namespace Gui::Town
