/*
 * Implements the "$" commands and registers them with ClientGm. RegisterCommands adds two groups:
 * the rows of kClientCommands, which run a function in the client, and the words of
 * kBattleCoreWords, which ForwardToBattle turns into a text line for the battle. Handlers receive
 * the parameters as text, without the command word, and check them on their own. Number serves
 * those that need an integer, and an unusable one ends the command without effect.
 */
#include "GameLogic/root/gm/GmCmdHandle.h"

#include "BattleCore/combat/display/DummyPoint.h"
#include "BattleCore/kernel/actor/ActorEntity.h"
#include "Engine/Frame/Log.h"
#include "Engine/Math/Random.h"
#include "GameBase/services/DResources.h"
#include "GameLogic/app/DLogger.h"
#include "GameLogic/app/QorPlatform.h"
#include "GameLogic/app/RoutineMgr.h"
#include "GameLogic/battle/flow/BattleCoreSys.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/battle/flow/BossAttrText.h"
#include "GameLogic/battle/flow/RecordedBattle.h"
#include "GameLogic/level/events/BootyObjData.h"
#include "GameLogic/level/events/LevelBootyObjMgr.h"
#include "GameLogic/level/stage/LevelMgr.h"
#include "GameLogic/login/LoginSys.h"
#include "GameLogic/root/gm/DebugSys.h"
#include "GameLogic/root/gm/GMPanel.h"
#include "QorProtoBase/Numbers.h"
#include "QorProtoBase/Text.h"

namespace TzGame::GmCmdHandle {
namespace {

// Nothing when the parameter is missing or no number.
std::optional<int> Number(const GmParams& params, size_t index) {
  return index < params.size() ? ParseNumber<int>(params[index]) : std::nullopt;
}

void ReleaseUnusedAssets(const GmParams&) { DResources::UnloadUnusedAb(NeverExpireBundles::Keep); }

// The client has no script memory to dump, so these two only check their arguments.
void Snap(const GmParams& params) {
  if (!QorPlatform::IsEditorPlatform()) return DLogger::Warning("not support snap");
  if (params.empty()) GMPanel::Print("$DumpMemory fileName");
}

void CompareSnaps(const GmParams& params) {
  if (!QorPlatform::IsEditorPlatform()) return DLogger::Warning("not support snapcmp");
  if (params.size() < 2) GMPanel::Print("$snapcmp prev next");
}

void ListDummyPoints(const GmParams&) {
  int position = 0;
  for (const auto& point : NamesOf(BattleCore::DummyPoint()).Entries()) {
    DLogger::Error("{0}: value: {1}", position++, point.name);
  }
}

Engine::Routine WaitFrameAndHalfSecond() {
  // The start line is logged by TestRoutine itself, "test null" follows after a frame, and the end
  // line half a second later.
  co_await Engine::NextFrame();
  Engine::Log::Error("test null");
  co_await Engine::Seconds(0.5);
  DLogger::Error("test routine end");
}

void TestRoutine(const GmParams&) {
  DLogger::Error("test routine start");
  RoutineMgr::Instance().StartGlobalRoutine("test", WaitFrameAndHalfSecond());
}

void SetBenchmarkCount(const GmParams& params) {
  const std::optional<int> count = Number(params, 0);
  if (!count) return;
  PerformBenchSys::Instance().m_testCount = *count;
  GMPanel::Print(Format("curr: {0}", *count));
}

void OpenGate(const GmParams& params) {
  const std::optional<int> open = Number(params, 0);
  // Exactly 1 passes true; any other number, such as 0 or 2, passes false.
  if (open && BattleSys::Instance().IsInBattle()) LevelMgr::Instance().OpenGate(*open == 1);
}

void GoToMap(const GmParams& params) {
  const std::optional<int> mapId = Number(params, 0);
  const std::optional<int> chapterId = Number(params, 1);
  // Both numbers are checked before the running battle is left, so a typing error doesn't end it.
  // The map is typed first but passed second: "$gomap 12 3" calls StartBattleClient(3, 12).
  if (!mapId || !chapterId) return;
  BattleSys::Instance().LeaveBattle();
  BattleSys::Instance().StartBattleClient(*chapterId, *mapId);
  GMPanel::CloseGM();
}

void DropGold(const GmParams& params) {
  // Both limits are meant to be possible counts. The call below adds 1 to the upper one, so it
  // asks for Range(5, 7) to get 5 or 6 drops.
  constexpr int kFewestDrops = 5;
  constexpr int kMostDrops = 6;
  const std::optional<int> modelId = Number(params, 0);
  const BattleCore::ActorEntity* player = BattleSys::Instance().GetMainPlayerEntity();
  // The player entity can be null, and its position is needed for the drop.
  if (!modelId || player == nullptr) return;

  const BattleCore::TSVector at = player->Position();
  LevelBootyObjMgr::Instance().DropSome(*modelId, BootyObjType::TYPE_GOLD,
                                        {at.x.AsFloat(), at.y.AsFloat(), at.z.AsFloat()},
                                        Engine::Random::Range(kFewestDrops, kMostDrops + 1));
  GMPanel::CloseGM();
}

void ShowMapId(const GmParams&) {
  if (BattleSys::Instance().IsInBattle()) GMPanel::Print(Format("MapID:{0}", LevelMgr::Instance().GetCurMapId()));
}

void VisitBattle(const GmParams& params) {
  if (params.empty()) return GMPanel::Print("usage:visitbattle log_file");
  StartVisitLevel(params.front());
}

void ToggleNotch(const GmParams&) {
  QorPlatform::debugNotchScreen = !QorPlatform::debugNotchScreen;
  // Changing the flag alone doesn't touch the screen; this call applies it. Entering the command
  // again switches back.
  QorPlatform::ApplyNotchToScreen();
}

void ClearPrivacy(const GmParams&) {
  LoginSys::Instance().SetFirstOpenUserPrivacy(true);
  LoginSys::Instance().SetAgreeUserPrivacy(false);
  GMPanel::Print("clearPrivacy");
}

// Keeps a word registered without an effect. The word counts as taken, so a later RegGmCmd for it
// is refused with an error.
void DoNothing(const GmParams&) {}

struct ClientCommand {
  const char* word;
  void (*run)(const GmParams&);
};

// The lambdas capture nothing, which lets them convert to the plain function pointer in
// ClientCommand; one with a capture would not compile here. Words are compared exactly, so
// "DebugNScreen" must be typed with its capitals.
constexpr ClientCommand kClientCommands[] = {
    {"gc", ReleaseUnusedAssets},
    {"snap", Snap},
    {"snapcmp", CompareSnaps},
    {"testlua", ListDummyPoints},
    {"bloom", DoNothing},
    {"bias", DoNothing},
    {"soft", DoNothing},
    {"testcort", TestRoutine},
    {"tp", DoNothing},
    {"bt", SetBenchmarkCount},
    {"ut_timer", DoNothing},
    {"ShowSrvSelect", DoNothing},
    {"open", OpenGate},
    {"gomap", GoToMap},
    {"drop", DropGold},
    {"addexp", [](const GmParams&) { GMPanel::CloseGM(); }},
    {"mapid", ShowMapId},
    {"testbattle", [](const GmParams&) { TestBattle(); }},
    {"visitbattle", VisitBattle},
    {"DebugNScreen", ToggleNotch},
    {"clearPrivacy", ClearPrivacy},
    {"ShowBossAttr", [](const GmParams&) { GMPanel::Print(GetCurBossAttrData()); }},
};

// Only recorded so far: the battle obeys none of them, as the server could not replay what they do.
constexpr const char* kBattleCoreWords[] = {
    "addbuff",   "rmvbuff", "seeattr",     "seerundata",    "nodeath",    "playskill", "seeskill",
    "stopskill", "seebuff", "seesubskill", "setskillspeed", "learnskill", "smash",     "maxhp",
    "niubi",     "addmp",   "setdecspeed", "setnodeath",    "setshield",  "setmp",
};

// The battle keeps the line too, so that the command stays in force in the chapter's later stages.
void ForwardToBattle(std::string_view word, const GmParams& params) {
  // Without a line, nothing is stored and nothing is sent, so the two battle systems don't get out
  // of step.
  const std::optional<std::string> line = BattleLine(word, params);
  if (!line) return;
  BattleSys::Instance().AddBattleGM(*line);
  BattleCoreSys::Instance().SendBattleGm(*line);
}

}  // namespace

void RegisterCommands(ClientGm& gm) {
  // This group goes first, so a word that stood in both tables would keep its client handler, and
  // the battle's would be refused.
  for (const ClientCommand& command : kClientCommands) gm.RegGmCmd(command.word, command.run);
  for (const char* word : kBattleCoreWords) {
    // The pointer is captured by value and points to a string literal, so it stays valid after the
    // loop ends.
    gm.RegGmCmd(word, [word](const GmParams& params) { ForwardToBattle(word, params); });
  }
}

// The parameters are taken by value because the function rewrites them: the caller's list stays as
// it was. The word goes in front and single spaces join the parts, so "addbuff" with "12" and "3"
// gives "addbuff 12 3".
std::optional<std::string> BattleLine(std::string_view word, GmParams params) {
  // The battle reads whole numbers only, so a speed travels in hundredths.
  if (word == "setskillspeed" && !params.empty()) {
    const std::optional<float> speed = ParseNumber<float>(params.front());
    if (!speed) return std::nullopt;
    // A typed 1.5 becomes "150". Saturate keeps a huge speed within the range of int instead of
    // letting the conversion overflow.
    params.front() = ToText(Saturate<int>(*speed * 100));
  }
  params.emplace(params.begin(), word);
  return Join(params, " ");
}

}  // namespace TzGame::GmCmdHandle
