#include <gmock/gmock.h>

#include "GameLogic/config/AttrDataConfigMgr.h"
#include "GameLogic/config/ItemConfigDataMgr.h"
#include "GameLogic/config/ItemConfigMgr.h"
#include "GameLogic/config/ModelConfigMgr.h"
#include "GameLogic/config/MonsterCfgMgr.h"
#include "GameProto/Params.h"
#include "GameProto/ResDef/FuncIdDef.h"
#include "GameProto/ResDef/FuncParamConfig.h"
#include "Support/GameLogic/GameLog.h"
#include "Support/GameProto/TestTables.h"

namespace TzGame {
namespace {

using namespace ResDef;
using testing::ElementsAre;
using testing::EndsWith;

class ClientConfig : public testing::Test {
 protected:
  TestTables tables;
  GameLog log;
};

TEST_F(ClientConfig, IntegerParametersAreCutTowardsZeroAndSaturate) {
  tables.Put<FuncParamConfig>({{1, 2.75f}, {2, -0.5f}, {3, 1e20f}, {4, NAN}});
  std::vector<int> values;
  for (int id = 1; id <= 5; ++id) values.push_back(IntParam(static_cast<FuncIdDef>(id)));
  EXPECT_THAT(values, ElementsAre(2, 0, INT32_MAX, 0, 0));
}

TEST_F(ClientConfig, AnItemIsGoodsBeforeEquipmentAndHasOneView) {
  tables.Put<FuncParamConfig>({{static_cast<int>(FuncIdDef::DefaultItemCfgID), 2}});
  tables.Put<GoodsConfig>({{.ItemID = 1, .Name = "goods", .Quality = 3, .FuncDesc = "use", .Desc = "story"}});
  tables.Put<EquipConfig>({{.ItemID = 1}, {.ItemID = 2, .Name = "sword", .Type = 4, .WearMinLv = -5}});
  ItemConfigDataMgr& items = ItemConfigDataMgr::Instance();
  const auto shown = [&](uint32_t id) {
    const ItemConfigData& item = *items.GetItemConfig(id);
    return Format("{0} {1} {2} {3} {4} '{5}'", item.ItemType(), item.ItemName(), item.Quality(), item.SubType(),
                  item.WearMinLv(), item.Desc());
  };
  EXPECT_EQ(shown(1), "ITEM_GOODS goods COLOR_LAN 0 1 'use'");
  EXPECT_EQ(shown(2), "ITEM_EQUIP sword COLOR_NONE 4 1 ''");
  EXPECT_EQ(items.GetItemConfig(3), nullptr);
  EXPECT_EQ(items.DefaultEmptyCfgData(), items.GetItemConfig(2));
}

TEST_F(ClientConfig, KeysOfSeveralFieldsKeepTheirOrder) {
  tables.Put<EquipPrefixParamConfig>({{.Quality = 1, .Prefix = 2}});
  tables.Put<EquipQualitySuitConfig>({{.PinJie = 1, .Quality = 2}});
  tables.Put<EquipUpStarLvConfig>({{.EquipType = 1, .StarLv = 2}});
  tables.Put<EquipLvFixAttrConfig>({{.EquipType = 1, .EquipLevel = 2}});
  tables.Put<EquipReforgeConfig>({{.EquipPinJie = 1, .Quality = 2, .Prefix = 3}});
  tables.Put<FashionUpQualityConfig>({{.FashionID = 1, .FashionStar = 2}});
  tables.Put<PlayerModelPairConfig>({{.BodyType = 1, .ClothId = 2, .ModelID = 9}});
  const ItemConfigMgr& items = ItemConfigMgr::Instance();
  EXPECT_TRUE(items.GetEquipPrefixParamCfg(ColorQuality::COLOR_BAI, 2));
  EXPECT_TRUE(items.GetEquipQualitySuitCfg(1, ColorQuality::COLOR_LV));
  EXPECT_TRUE(items.GetEquipUpStarLvConfig(EquipPosDefine::EquipWeapon, 2));
  EXPECT_TRUE(items.GetEquipLvFixAttrConfig(EquipPosDefine::EquipWeapon, 2));
  EXPECT_TRUE(items.GetEquipReforgeCfg(1, ColorQuality::COLOR_LV, 3));
  EXPECT_TRUE(items.GetFashionUpQualityConfig(1, 2));
  EXPECT_EQ(ModelConfigMgr::Instance().GetPlayerModelId(RoleBodyType::ROLE_BODY_MALE, 2), 9u);
}

TEST_F(ClientConfig, SearchesTakeTheFirstRowInFileOrder) {
  tables.Put<CurrencyTypeConfig>(
      {{.CurrencyType = 9, .BootyType = 4, .ItemId = 90}, {.CurrencyType = 2, .BootyType = 4}});
  tables.Put<GoodsConfig>({{.ItemID = 8, .ActiveFashionID = 5}, {.ItemID = 1, .ActiveFashionID = 5}});
  tables.PutJson<FashionYuanfenConfig>(R"([
      {"YuanfenID": 7, "YuanfenLevel": 1, "UpNeedDemand": [{}, {"FashionID": 5}]},
      {"YuanfenID": 2, "YuanfenLevel": 1, "UpNeedDemand": [{"FashionID": 6}]},
      {"YuanfenID": 3, "YuanfenLevel": 1, "UpNeedDemand": [{"FashionID": 5}]},
      {"YuanfenID": 7, "YuanfenLevel": 2, "UpNeedDemand": [{"FashionID": 5}]}])");
  const ItemConfigMgr& items = ItemConfigMgr::Instance();
  EXPECT_EQ(items.GetItemIdByBootyItemType(BootyItemType::BOOTY_ITEM_TYPE_GOLD), 90u);
  EXPECT_EQ(items.GetItemIdByBootyItemType(BootyItemType::BOOTY_ITEM_TYPE_PET), 0u);
  EXPECT_EQ(items.GetFashionItemID(5), 8u);
  EXPECT_THAT(items.GetContainFashionYuanFenList(5), ElementsAre(7, 3));
}

TEST_F(ClientConfig, OnlyFrameFashionsNameAnEquipmentSlot) {
  for (const auto& [type, slot] : {std::pair{100, 0}, {101, 1}, {106, 6}, {107, 0}, {200, 0}}) {
    EXPECT_EQ(static_cast<int>(ItemConfigMgr::GetEquipRangeFashionType(static_cast<FashionType>(type))), slot) << type;
  }
}

TEST_F(ClientConfig, OnlyTheStoredWaterKeyHasWildcards) {
  tables.Put<WaterConfig>({{"abc", "exact"}, {"a_c", "first"}, {"___", "any"}});
  for (const auto& [key, found] :
       {std::pair{"abc", "exact"}, {"a_c", "first"}, {"a水c", "first"}, {"_bc", "any"}, {"ab", ""}}) {
    const WaterConfig* water = MonsterCfgMgr::Instance().GetWaterConfig(key);
    EXPECT_EQ(water ? water->Res : "", found) << key;
  }
}

TEST_F(ClientConfig, MissesAreLoggedInTheManagersOwnWords) {
  tables.Put<DefaultAttConfig>({});
  tables.Put<AttrDataConfig>({{.AttrID = 2, .IsShow = 1}, {.AttrID = 3, .IsShow = 2}});
  const AttrDataConfigMgr& attributes = AttrDataConfigMgr::Instance();
  EXPECT_EQ(attributes.DefaultAttrConfig(), nullptr);
  EXPECT_THAT(attributes.GetShowAttrCfg(),
              ElementsAre(attributes.GetAttrDataConfigByAttrID(ActorAttrDataType::Damage)));
  EXPECT_EQ(attributes.GetAttrDataConfigByAttrID(4), nullptr);
  EXPECT_EQ(ModelConfigMgr::Instance().GetModelConfig(0), nullptr);
  EXPECT_EQ(ModelConfigMgr::Instance().GetModelConfig(987'654), nullptr);
  EXPECT_THAT(log.Lines(), ElementsAre(EndsWith("get config ResDef.AttrDataConfig fail id 4!"),
                                       EndsWith("get model config failed, id 987654")));
}

}  // namespace
}  // namespace TzGame
