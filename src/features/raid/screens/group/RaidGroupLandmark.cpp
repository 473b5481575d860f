#include "features/raid/screens/group/RaidGroupLandmark.h"

#include "bundles/AssetBundleNameConst.h"
#include "bundles/SpriteLoader.h"
#include "engine/draw/Label.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "features/raid/screens/group/RaidGroupContext.h"

namespace Gui::RaidGroup {

COMPONENT_TYPE(RaidGroupLandmark, Core::BaseBehaviour, FIELD("leader", _skeletonRoot),
               FIELD("button", _button), FIELD("title", m_title), FIELD("picture", _landmarkLoader),
               FIELD("rank", m_rank), FIELD("rankPicture", _rankLoader));

namespace {

constexpr std::array Positions{Engine::Vector2(-294, 92), Engine::Vector2(294, 92),
                               Engine::Vector2(-294, -195), Engine::Vector2(294, -195)}; // by team, from 1
constexpr float RANK_POS_X = 110;                                                        // beside the leader

} // namespace

void RaidGroupLandmark::OnCreated() {
    Listen(_button, [this] { RaidGroupContext::RaiseEvent(RaidGroupEvents::GetTeamProfiles, _teamId); });
}

void RaidGroupLandmark::Setup(const RaidGroupLandMarkViewModel& landmark, bool isRankShown) {
    _teamId = landmark.TeamId();
    const auto place = static_cast<size_t>(_teamId - 1);
    const bool isOnMap = place < Positions.size();
    Host().SetActive(isOnMap);
    if (!isOnMap) return;
    Host().SetAnchoredPosition(Positions.at(place));
    m_title->SetText(landmark.TeamTitle());
    // In the player's own team, the leader stands in the middle.
    m_rank->SetAnchoredPosition({landmark.IsMine ? RANK_POS_X : 0, m_rank->AnchoredPosition().Y});
    m_rank->SetActive(isRankShown);
    _landmarkLoader->LoadSprite(
        Engine::Format(AssetBundleNameConst::AssetName_QuestLandMark, landmark.Masterdata->PointType),
        RaidGroupContext::AddUnloadList);
    _rankLoader->LoadSprite(Engine::Format(AssetBundleNameConst::AssetName_PvpRankType, landmark.TeamRank),
                            RaidGroupContext::AddUnloadList);
}

bool RaidGroupLandmark::IsLoading() const {
    return _landmarkLoader->IsLoading() || _rankLoader->IsLoading();
}

void RaidGroupLandmark::SetLeaderCharacterSD(Engine::SceneObject& leader) {
    leader.SetParent(_skeletonRoot, /*keepWorldPlace=*/false);
}

} // namespace Gui::RaidGroup
