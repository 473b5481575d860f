#include "features/banner/BannerManager.h"

#include "engine/ProgramWide.h"
#include "engine/stage/SceneObject.h"
#include "features/gacha/GachaManager.h"
#include "features/gacha/records/UserGachaLimitModel.h"
#include "features/jumps/BannerUtils.h"
#include "framework/DataManager.h"
#include "framework/DataTransferKeys.h"
#include "framework/LibraryManager.h"
#include "framework/ServerTimer.h"
#include "player/UserManager.h"

#include <gtest/gtest.h>

namespace CoreManager::Banner {
namespace {

using Core::BannerMoveType;

class BannerManagerTest : public testing::Test {
protected:
    BannerManagerTest() {
        m_clock.SetServerTime("20261223120000");
        Core::LibraryManager::Instance().Regist(Engine::MakePtr<User::UserManager>());
        Core::LibraryManager::Instance().Regist(Engine::MakePtr<Gacha::GachaManager>());
    }
    ~BannerManagerTest() override { Engine::EndProgram(); }

    static std::string Ids(const BannerManager::Banners& banners) {
        std::string ids;
        for (const auto& banner : banners) ids += std::to_string(banner->BannerId) + " ";
        return ids;
    }

    BannerManager Banners;

private:
    Core::ServerTimer& m_clock = Engine::SceneObject::Make("clock").AddComponent<Core::ServerTimer>();
};

TEST_F(BannerManagerTest, EachPlaceShowsItsBannersInOrder) {
    const auto master = Engine::MakePtr<BannerMasterModel>();
    const auto add = [&](int32_t order, const char* side, const char* quest, BannerMoveType type = {},
                         const char* from = "") {
        BannerMainMasterModel& row = master->BannerMainMasters.emplace_back();
        row.BannerId = static_cast<int32_t>(master->BannerMainMasters.size());
        row.BannerOrder = order;
        row.HomeSideMenuBannerImage = side;
        row.QuestBannerImage = quest;
        row.MoveType = type;
        row.MoveId = 7;
        row.FromDate = from;
    };
    add(2, "a", "a");
    add(1, "b", "");
    add(1, "c", "c");
    add(0, "", "", BannerMoveType::GACHA, "never"); // its date is never read
    add(0, "e", "", BannerMoveType::GACHA, "20261223120001");
    add(-1, "f", "", BannerMoveType::LIMITED_GACHA);
    Banners.BannerMaster = master;
    EXPECT_EQ(Ids(Banners.GetSideMenuBanners()), "2 3 1 ");
    EXPECT_EQ(Ids(Banners.GetQuestBanners()), "3 1 ");
    EXPECT_EQ(Ids(Banners.GetHomeBanners()), "");

    auto& limits = User::Player().UserGachaLimits;
    limits.push_back(Engine::MakePtr<Gacha::UserGachaLimitModel>());
    limits.back()->GachaId = 7;
    EXPECT_EQ(Ids(Banners.GetSideMenuBanners()), "6 2 3 1 ");
}

TEST_F(BannerManagerTest, BannersPassTheirTargetToTheScreen) {
    using Core::DataManager;
    using Core::DataTransferKeys;
    const auto follow = [](BannerMoveType type, int32_t id) {
        Gui::BannerUtils::SetDataForTransfer(Gui::BannerMoveExtention::GetMoveScenePoint(type), id);
    };
    DataManager& data = DataManager::Instance();
    follow(BannerMoveType::DAILY_QUEST_TOP, 30012);
    EXPECT_EQ(data.GetData(DataTransferKeys::HomeToQuestViewKey), Core::QuestCategory::Daily);
    EXPECT_EQ(data.GetData(DataTransferKeys::RegistKeyTargetQuestId), 30012);
    follow(BannerMoveType::EVENT_QUEST_TOP, 30012);
    EXPECT_EQ(data.GetData(DataTransferKeys::RegistKeyTargetQuestId), 0);
    follow(BannerMoveType::LIMITED_GACHA, 12);
    EXPECT_EQ(data.GetData(DataTransferKeys::HomeToGacha), 12);
    EXPECT_EQ(Gui::BannerMoveExtention::GetMoveScenePoint(static_cast<BannerMoveType>(123)),
              Gui::MoveScenePoint::None);
}

} // namespace
} // namespace CoreManager::Banner
