#include "features/town/widgets/map/BuildingHandler.h"

#include "engine/assets/Resources.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/particles/Particles.h"
#include "engine/stage/Contacts.h"
#include "engine/stage/ObjectTemplate.h"
#include "engine/text/Format.h"
#include "features/barrack/screens/BarrackContext.h"
#include "features/character/records/CharacterMasterModel.h"
#include "features/equipment/smith/BlacksmithContext.h"
#include "features/profile/screens/LoadInformationContext.h"
#include "features/quest/screens/QuestContext.h"
#include "features/town/TownManager.h"
#include "features/town/widgets/map/GridManager.h"
#include "features/town/widgets/map/TownMap.h"
#include "features/town/widgets/windows/TownWindows.h"
#include "framework/LibraryManager.h"
#include "framework/sound/SeType.h"
#include "framework/sound/SoundManager.h"
#include "scenes/Screens.h"
#include "texts/HomeMessages.h"

namespace Gui::Town {

using Barrack::BarrackContext;
using Core::Library;
using CoreManager::Town::TownManager;

COMPONENT_TYPE(BuildingHandler, Core::BaseBehaviour, FIELD("picture", m_spriteRendrer),
               OPERATION(SelectUnit));

namespace {

// The base of a building, relative to its cell: a little below the front corner of the diamond.
constexpr float Foot = -GridManager::gridHeight / 2 - 0.06f;

void GoTo(MoveScenePoint point) {
    Screens::Open(point, MoveScenePoint::Home);
}

// For windows to call when the player closes them. The screen outlives them.
std::function<void()> InputEnabler(TownScreen& screen) {
    return [&screen] { screen.SetAllTapEvent(true); };
}

} // namespace

bool BuildingHandler::Is(FacilityType type) const {
    return m_userFacilityData->MainMaster->FacilityKind == static_cast<int32_t>(type);
}

bool BuildingHandler::IsProposed() const {
    return !TownMap::Of(*this).Screen().IsFriendTown() &&
           !SuggestCharacterWindowView::GetSuggestCharacterToFacility(m_userFacilityData->FacilityId).empty();
}

void BuildingHandler::OpenBuilding(const Facility& facility) {
    ResetUserFacilityData(facility);
    LoadFacility();
    // The arena covers four cells, and this is only the one in front.
    const float toMiddle = Is(FacilityType::Arena) ? GridManager::gridHeight / 2 : 0;
    m_spriteRendrer->SetSortingLayer(MapOrder::Layer);
    m_spriteRendrer->SetSortingOrder(MapOrder::OfBuilding(Host().WorldPosition().Y + toMiddle));
}

// The higher the level, the larger the building is drawn.
void BuildingHandler::ResetUserFacilityData(const Facility& facility) {
    m_userFacilityData = facility;
    constexpr float ArenaScale = 0.84f; // at every level, because its neighbours need room
    constexpr float FirstScale = 0.86f, Growth = 0.14f;
    const int32_t levelUps = facility->MainMaster->MaxLevel - 1;
    const float grownPart =
        levelUps > 0
            ? std::clamp(static_cast<float>(facility->Level - 1) / static_cast<float>(levelUps), 0.0f, 1.0f)
            : 1;
    m_spriteRendrer->Host().SetLocalScale(Is(FacilityType::Arena) ? ArenaScale
                                                                  : FirstScale + Growth * grownPart);
    FitToPicture();
}

void BuildingHandler::FitToPicture() {
    const auto& picture = m_spriteRendrer->Sprite();
    if (!picture) return;
    const float unitsPerPixel =
        m_spriteRendrer->Host().LocalScale().X / Engine::SpriteRenderer::PixelsPerUnit;
    const Engine::Vector2 size = picture->Size() * unitsPerPixel;
    m_spriteRendrer->Host().SetLocalPosition({0, Foot + size.Y / 2});
    // Taps count on an area a little smaller than the picture.
    Engine::ContactArea& area = *Host().GetComponent<Engine::ContactArea>();
    area.Centre = {0, Foot + size.Y * 0.45f};
    area.Size = {size.X * 0.8f, size.Y * 0.85f};
}

void BuildingHandler::OnEnabled() {
    if (m_userFacilityData) LoadFacility();
}

void BuildingHandler::LoadFacility() {
    const std::string name =
        Library<TownManager>()->GetFacilityAssetName(m_userFacilityData->FacilityId, /*isIcon=*/false);
    m_picture.Show(name, Screens::UnloadListOf(*this),
                   [this, name](const Engine::Ptr<Engine::Picture>& picture) {
                       m_spriteRendrer->SetSprite(picture);
                       m_spriteRendrer->SetEnabled(static_cast<bool>(picture));
                       if (!picture) return;
                       FitToPicture();
                       AddEffects(name);
                   });
}

void BuildingHandler::AddEffects(const std::string& pictureName) {
    const auto effects = Engine::Resources::Load<Engine::ObjectTemplate>("Map/Life/" + pictureName);
    if (!effects || m_effects) return; // they stay when the picture is loaded again
    m_effects = effects->Make(m_spriteRendrer->Host());
    for (const auto& particles : m_effects->GetComponentsBelow<Engine::Particles>())
        particles->SetSortingOrder(m_spriteRendrer->SortingOrder());
}

void BuildingHandler::SelectUnit() {
    Core::Sound::SoundManager::Instance()->PlaySe(Core::SeType::Click);
    SlideOpenUnitMenu();
}

void BuildingHandler::SlideOpenUnitMenu() {
    using Choices = BuildingControllerSlideMenuView::Choices;
    const auto& master = *m_userFacilityData->MainMaster;
    const Callback info = [this] { OnClickFacilityInfo(); };
    std::string title = Engine::Format("{0} Lv {1}", master.Name, m_userFacilityData->Level);
    Choices choices{{MessageConstants::HomeInfoPanelButton_Info, info}};
    switch (static_cast<FacilityType>(master.FacilityKind)) {
    case FacilityType::BaseCastle:
        title = master.Name;
        choices = {{MessageConstants::HomeInfoPanelButton_Info,
                    [] { LoadInformationContext::Open(MoveScenePoint::Home); }}};
        break;
    case FacilityType::TrainingCenter:
        choices.push_back({MessageConstants::HomeInfoPanelButton_CharacterEvolution,
                           [] { BarrackContext::OpenEvolutionList(MoveScenePoint::Home); }});
        choices.push_back({MessageConstants::HomeInfoPanelButton_CharacterLevelup,
                           [] { BarrackContext::OpenLevelupList(MoveScenePoint::Home); }});
        break;
    case FacilityType::Blacksmith:
        choices.push_back(
            {MessageConstants::HomeInfoPanelButton_Blacksmith, [] { GoTo(MoveScenePoint::BlacksmithTop); }});
        choices.push_back({MessageConstants::HomeInfoPanelButton_TraningEquipment,
                           [] { Blacksmith::BlacksmithContext::OpenLevelupList(MoveScenePoint::Home); }});
        break;
    case FacilityType::MagicSquare:
        choices.push_back({MessageConstants::HomeInfoPanelButton_Quest, [] {
                               if (!Quest::QuestContext::RefuseDuringTutorial()) GoTo(MoveScenePoint::Quest);
                           }});
        break;
    case FacilityType::ProduceGold:
    case FacilityType::CharaParameterUp:
        if (IsProposed())
            choices.push_back({MessageConstants::HomeInfoPanelButton_SuggestCharacter,
                               [this] { OnClickSuggestCharacter(); }});
        break;
    case FacilityType::Arena:
        break;
    default:
        return;
    }
    TownMap::Of(*this).Screen().GetTownWindows()->mapObjectControllerMenuView->OpenFacilityControlPanel(
        *m_userFacilityData, title, std::move(choices));
}

void BuildingHandler::OnClickFacilityInfo() {
    TownScreen& screen = TownMap::Of(*this).Screen();
    screen.GetTownWindows()
        ->GetFacilityInfoWindow(*m_userFacilityData)
        ->OpenFacilityInfoWindow(m_userFacilityData, screen.IsFriendTown(), IsProposed(),
                                 InputEnabler(screen));
}

void BuildingHandler::OnClickSuggestCharacter() {
    TownScreen& screen = TownMap::Of(*this).Screen();
    screen.GetTownWindows()->suggestCharacterWindowView->OpenSuggestCharacterWindow(m_userFacilityData,
                                                                                    InputEnabler(screen));
}

} // namespace Gui::Town
