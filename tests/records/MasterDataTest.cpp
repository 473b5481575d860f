#include "engine/data/MessagePack.h"
#include "features/character/records/CharacterMasterModel.h"
#include "records/user/UserMasterModel.h"

#include <gtest/gtest.h>

namespace {

TEST(MasterDataTest, ReadsTheTablesOfABundle) {
    const std::string_view bytes = "\x81\xaaUserConfig\x91\x82\xa9"
                                   "config_id\x01\xa5value\xcd\x03\xe8";
    const auto bundle = Engine::ReadMessagePack<CoreManager::User::UserMasterModel>(bytes);
    ASSERT_EQ(bundle->UserConfigMasters.size(), 1u);
    EXPECT_EQ(bundle->UserConfigMasters[0].ConfigId, Core::UserConfigType::GOLD_MAX);
    EXPECT_EQ(bundle->UserConfigMasters[0].ConfigValue, 1000);
    EXPECT_TRUE(bundle->UserRankMasters.empty());
}

TEST(MasterDataTest, RowKeepsItsBundleAlive) {
    using namespace CoreManager::Character;
    Engine::Ptr<const CharacterMainMasterModel> row;
    {
        auto bundle = Engine::MakePtr<CharacterMasterModel>();
        bundle->CharacterMainMasters.resize(3);
        bundle->CharacterMainMasters[1].CharacterName = "a name that is long enough";
        row = {bundle, &bundle->CharacterMainMasters[1]};
    }
    EXPECT_EQ(row->CharacterName, "a name that is long enough");
}

} // namespace
