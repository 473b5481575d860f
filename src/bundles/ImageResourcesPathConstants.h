#pragma once

namespace Gui {

// Paths of the pictures and voices that come with the program. {0} stands for a number or a name.
struct ImageResourcesPathConstants {
    static constexpr char CharacterAttributeIcon_N_Path[] = "CharacterAttribute/n_{0}";
    static constexpr char CharacterBattleTypeIcon_N_Path[] = "CharacterBattleType/n_{0}";
    static constexpr char CharacterIconBackground_R123_Path[] = "Frame/bg_r123";
    static constexpr char CharacterIconBackground_R45_Path[] = "Frame/bg_r45";
    static constexpr char CharacterIconBackground_R6_Path[] = "Frame/bg_r6";
    static constexpr char CharacterIconFrame_Path[] = "Frame/frame_r{0}";
    static constexpr char DeckTotalPowerClassIcon_Path[] = "DeckClass/{0}";
    static constexpr char GachaRarityCharacterCover_Path[] = "Gacha/Character/{0}";
    static constexpr char GachaRarityItemCover_Path[] = "Gacha/Item/{0}";
    static constexpr char CampaignPrizeBanner_Path[] = "Campaign/PrizeBanner/{0}";
    static constexpr char CampaignThumbnail_Path[] = "Campaign/Thumbnail/{0}";
    static constexpr char IconFrame_Path[] = "IconFrame/{0}";
    static constexpr char NormalStageIconDifficulty[] = "Quest/Difficulty/{0}";
    static constexpr char LoadingBG_Path[] = "Loading";
    static constexpr char TitleVoice_Path[] = "Voice/title_voice_{0}";
};

} // namespace Gui
