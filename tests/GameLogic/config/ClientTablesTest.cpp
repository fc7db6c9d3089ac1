#include "GameLogic/config/ClientTables.h"

#include "Engine/Io/Files.h"
#include "Engine/Io/Folders.h"
#include "GameLogic/config/ItemConfigDataMgr.h"
#include "GameProto/ResDef/RoleBodyType.h"
#include "QorProtoBase/ResBinUtil.h"
#include "Support/GameLogic/HeadlessGame.h"

namespace TzGame {
namespace {

using ResDef::GoodsConfig;
using testing::EndsWith;

TEST(ClientTables, OnlyADesktopPlayerPrefersItsStreamingFiles) {
  const GameResources resources;
  const GameLog log;
  const auto platform = std::make_shared<FakePlatform>();
  DPlatform::RegistImp(platform);
  InstallClientTables();

  const std::string looseFile = Engine::Folders::Current().streamingAssets + "/ResBin/GoodsConfig.bytes";
  TableWriter oneRow;
  oneRow.Add(GoodsConfig{.Name = "loose"});
  const auto firstName = [] { return ResBinUtil::ReadOneConfig<GoodsConfig>().value_or(GoodsConfig()).Name; };

  platform->isDesktop = true;
  const std::string packaged = firstName();
  EXPECT_NE(packaged, "");
  Engine::Files::Write(looseFile, oneRow.File());
  EXPECT_EQ(firstName(), "loose");

  Engine::Files::Write(looseFile, AsBytes("no table"));
  EXPECT_EQ(firstName(), "");
  EXPECT_FALSE(TableSource::Of(TableFamily::Client).Load("Unknown"));
  EXPECT_THAT(log.Lines(), testing::ElementsAre(EndsWith("读取文件头失败"), EndsWith("加载配置失败: Unknown")));

  platform->isEditor = true;
  EXPECT_EQ(firstName(), packaged);
}

using ItemIcons = HeadlessGame;

TEST_F(ItemIcons, AFemaleRoleSeesTheWomensPictureWhereThereIsOne) {
  tables.Put<GoodsConfig>(
      {{.ItemID = 1, .IconName_Man = "man", .IconName_Women = "woman"}, {.ItemID = 2, .IconName_Man = "both"}});
  StartGame();
  const auto icon = [](uint32_t itemId) { return ItemConfigDataMgr::Instance().GetItemConfig(itemId)->IconName(); };
  EXPECT_EQ(icon(1), "man");

  LogIn({.BodyType = static_cast<int32_t>(ResDef::RoleBodyType::ROLE_BODY_FEMALE)});
  EXPECT_EQ(icon(1), "woman");
  EXPECT_EQ(icon(2), "both");
}

}  // namespace
}  // namespace TzGame
