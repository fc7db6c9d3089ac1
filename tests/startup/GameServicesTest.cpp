// The services and tables that the game logic reaches once the start-up has registered them.
#include "BattleCore/combat/display/SkillDispData.h"
#include "BattleCore/levels/LevelColliderData.h"
#include "BattleCore/levels/LevelData.h"
#include "Engine/Io/Files.h"
#include "Engine/Io/Folders.h"
#include "Engine/Io/Pictures.h"
#include "Engine/Physics/Collider.h"
#include "Engine/Render/DebugLines.h"
#include "Engine/Scene/Layers.h"
#include "Engine/Scene/SceneObject.h"
#include "GameBase/ScriptTextConfigMgr.h"
#include "GameBase/battle/BattleCoreDriver.h"
#include "GameBase/battle/BattleCoreUtil.h"
#include "GameBase/services/DGameClientFactory.h"
#include "GameNative/pictures/AsyncImageDownloadBehaviour.h"
#include "GameNative/texts/StartupTextConfigMgr.h"
#include "Support/Engine/LogCapture.h"
#include "Support/GameNative/ConnectionLog.h"
#include "Support/GameNative/ServedFrames.h"
#include "Support/startup/GameResources.h"
#include "startup/ServiceRegistration.h"
#include "startup/resources/BundleFileSystems.h"

namespace TzGame {
namespace {

// The members are built before the constructor's body runs, so the resources, the served frames
// and the log are in place when InitLib registers the services.
class GameServices : public testing::Test {
 protected:
  GameServices() { BaseLibMgr::InitLib(); }

  GameResources m_resources;
  ServedFrames m_frames;
  LogCapture m_log;
  BattleCoreDriver m_driver;
};

TEST_F(GameServices, AConnectionIsDrivenUntilItIsFreedEvenByItsOwnHandler) {
  StandIn::GameServer& server = m_frames.Server().Game();
  server.SetEncryptKey("");
  std::unique_ptr<DClientConnection> connection = DGameClientFactory::CreateTcpClient({});
  int received = 0;
  connection->RegEventRecvData([](PbReadBuf&) { ADD_FAILURE() << "this handler was replaced"; });
  // A second registration takes the place of the first. This handler frees and destroys the
  // connection that is calling it, so the reset comes last and nothing captured is used after it.
  connection->RegEventRecvData([&](PbReadBuf&) {
    ++received;
    DGameClientFactory::FreeClient(*connection);
    connection.reset();
  });
  connection->Connect("127.0.0.1", server.Port());
  ASSERT_TRUE(m_frames.RunUntil([&] { return !server.Sessions().empty(); }));
  server.Sessions()[0]->SendPackageBytes(TestPackage(1));
  // The server sees its session go, which shows that freeing the connection also closed it.
  EXPECT_TRUE(m_frames.RunUntil([&] { return server.Sessions().empty(); }));
  EXPECT_EQ(received, 1);
}

TEST_F(GameServices, LabelTextsTakeTheirColoursByIdOrLoseTheTag) {
  const ScriptTextConfigMgr& texts = ScriptTextConfigMgr::Instance();
  EXPECT_TRUE(texts.GetText(1));
  EXPECT_EQ(texts.GetText(987654), std::nullopt);
  // A missing or unknown id loses its tag but keeps its text. 4294967297 is 2^32 + 1 and must not
  // wrap round to colour 1. A tag that is not closed on its own line stays as it is. A match ends
  // at the first closing tag, so a tag inside it is left as text.
  const std::pair<const char*, const char*> cases[] = {
      {"<cid=1>a</cid>-<cid=2>b</cid>", "<color=#2f7f48>a</color>-<color=#c8392c>b</color>"},
      {"<cid=>a</cid><cid=999>b</cid><cid=4294967297>c</cid>", "abc"},
      {"<cid=1>open", "<cid=1>open"},
      {"<cid=1>two\nlines</cid>", "<cid=1>two\nlines</cid>"},
      {"<cid=999>a<cid=1>b</cid>", "a<cid=1>b"},
  };
  for (const auto& [content, shown] : cases) EXPECT_EQ(texts.DoFormatColor(content), shown);
}

TEST_F(GameServices, StartupTextsCheckTheirArgumentCount) {
  EXPECT_THAT(StartupText(ID_STARTUP_PREPARE_FAILED, "why"), testing::EndsWith("\nwhy"));
  // This text takes one argument. With two the result is empty and both counts are logged, but
  // nothing is thrown.
  EXPECT_EQ(StartupText(ID_STARTUP_ASSETVER_INIT_FAILED, 1, 2), "");
  EXPECT_TRUE(m_log.Has("strId[1013] config num[1] input num[2]"));
}

TEST_F(GameServices, TheSixthWebPictureDisplacesTheFirst) {
  StandIn::HttpServer& http = m_frames.Server().Http();
  const std::string png = CopyText(Pictures::EncodePng({1, 1, Bytes(4, 255)}));
  http.Route("/pictures/", [&](const auto&) { return StandIn::HttpResponse{png}; });
  Image& image = SceneObject::Create("picture", nullptr, TypeOf<UiRect>()).Add<Image>();
  for (const int number : {1, 2, 3, 4, 5, 1, 6, 2, 1}) {
    // The image is hidden first, so that its becoming active again shows that the picture has been
    // set.
    image.Object().SetActive(false);
    AsyncImageDownloadBehaviour::Instance().SetAsyncImage(Format("http://any/pictures/{0}", number), image);
    ASSERT_TRUE(m_frames.RunUntil([&] { return image.Object().IsActive(); }));
  }
  // Nine pictures are asked for with seven requests: one for each of the six numbers, and one more
  // for a picture that had been displaced. The other two come from memory.
  EXPECT_EQ(http.Requested().size(), 7u);
}

TEST_F(GameServices, EveryHomeOfBundlesAsksTheExternalFolderFirst) {
  const std::string beside = Folders::Current().dataPath + "/../ab_enc/ab/";
  const std::tuple<VfsCreateSystem, std::string> homes[] = {
      {VfsWindowsCreateAbSystem, beside}, {VfsIphoneCreateAbSystem, Folders::Current().streamingAssets + "/ab/"}};
  // Both homes get the same two bundles. both.ab also lies in the external folder and must be read
  // from there; one.ab is missing there and must be found among the shipped files.
  for (const auto& [create, shipped] : homes) {
    Files::Write(shipped + "both.ab", AsBytes("shipped"));
    Files::Write(shipped + "one.ab", AsBytes("shipped"));
    m_resources.Folder().Write("data/StreamingAssets/ab/both.ab", "updated");
    const std::unique_ptr<VfsSystem> home = create();
    std::string error;
    EXPECT_EQ(AsText(home->OpenReader("both.ab", error)->Read(error).value()), "updated");
    EXPECT_EQ(AsText(home->OpenReader("one.ab", error)->Read(error).value()), "shipped");
  }
}

TEST_F(GameServices, TheDriverPrefersALooseTableAndNamesWhatIsMissing) {
  EXPECT_GT(m_driver.LoadBinAsset("MonsterCfg").size(), 20u);
  // The table has just been loaded from the package, so the second call must look for a loose file
  // again and not hand out what it loaded before.
  m_resources.Folder().Write("StreamingAssets/ResBin_fp/MonsterCfg.bytes", "loose");
  EXPECT_EQ(AsText(m_driver.LoadBinAsset("MonsterCfg")), "loose");
  EXPECT_TRUE(m_driver.LoadSkillDispData("SkillDisp/1001"));

  // Missing data gives an empty or null result, and the caller has to check for it. The log names
  // the table, the skill and the collider that could not be loaded.
  EXPECT_TRUE(m_driver.LoadBinAsset("Nothing").empty());
  EXPECT_FALSE(m_driver.LoadSkillDispData("SkillDisp/0"));
  EXPECT_FALSE(m_driver.LoadLevelColliderData("Level_0"));
  EXPECT_FALSE(m_driver.LoadLevelData("Config/Level/Level_0"));
  for (const char* line : {"加载配置失败: Nothing", "load skill disp failed: SkillDisp/0",
                           "invalid collider file name: Config/LevelCollider/Level_0"}) {
    EXPECT_TRUE(m_log.Has(line)) << line;
  }
}

TEST_F(GameServices, TheDriverTurnsTheScenesBoxesIntoColliders) {
  EXPECT_TRUE(m_driver.LoadSkillEditorCollider()->m_collider.empty());
  SceneObject& scene = SceneObject::Create("Scene");
  // This box is not on the boundary layer and must be left out, so one collider remains.
  SceneObject::Create("Decoration", &scene).Add<BoxCollider>();
  SceneObject& gate = SceneObject::Create("GateClose", &scene);
  gate.SetLayer(Layers::IndexOf("Collider_Boundary"));
  gate.GetTransform().SetLocalPosition({5, 1, 7});
  gate.GetTransform().TurnAbout(Vector3::Up(), 90);
  gate.Add<BoxCollider>().size = {4, 1, 2};

  const auto colliders = m_driver.LoadSkillEditorCollider()->m_collider;
  ASSERT_EQ(colliders.size(), 1u);
  EXPECT_TRUE(colliders[0].m_loop);
  // The ground plane takes x and z, so the position {5, 1, 7} becomes (5, 7) and the height is
  // dropped.
  EXPECT_EQ(BattleCoreUtil::TsToVec2(colliders[0].center), (Vector2{5, 7}));
  // Corners are relative to the centre. The box is 4 by 2 on the ground, so its half sizes are 2
  // and 1, and the quarter turn swaps them to 1 and 2. The signs are ignored, as any corner may
  // come first.
  const Vector2 corner = BattleCoreUtil::TsToVec2(colliders[0].m_listVertex.at(0));
  EXPECT_NEAR(std::abs(corner.x), 1, 0.001);
  EXPECT_NEAR(std::abs(corner.y), 2, 0.001);
}

TEST_F(GameServices, DebugShapesTakeThePushedColourAndCubesTurnOnlyAboutTheVertical) {
  const auto fixed = BattleCoreUtil::VecToTs;
  // A pop without a push must do no harm, and the colour must still be white after the later pair.
  m_driver.PopGizmozColor();
  m_driver.PushGizmozColor(255, 0, 0);
  m_driver.DrawGizmozCube({}, fixed({2, 4, 6}), fixed({1, 5, 0}));
  m_driver.PopGizmozColor();
  m_driver.DrawLine({}, fixed({1, 0, 0}));

  const std::span<const DebugLines::Segment> lines = DebugLines::OfThisFrame();
  ASSERT_GT(lines.size(), 12);
  EXPECT_EQ(lines.front().color, (Color{1, 0, 0, 1}));
  // The half sizes are 1, 2 and 3. The direction {1, 5, 0} loses its height and points along x, a
  // quarter turn about the vertical, which takes the corner (-1, -2, -3) to (-3, -2, 1).
  EXPECT_LT((lines.front().from - Vector3{-3, -2, 1}).Length(), 1e-4);
  EXPECT_EQ(lines.back().color, Color::White());
}

}  // namespace
}  // namespace TzGame
