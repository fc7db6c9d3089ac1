// A change of role: the veteran plays, logs out, and a new role of another account signs in. Whatever its windows show
// then, in a battle too, must be what they show in a fresh process; each difference is printed, and each window that
// didn't open.
//
//   RoleChange --seed 2
#include <sys/wait.h>
#include <unistd.h>

#include <iostream>
#include <random>
#include <regex>

#include "BattleCore/verify/BattleReport.h"
#include "Engine/Io/Files.h"
#include "Engine/Ui/Image.h"
#include "Engine/Ui/Pointer.h"
#include "Engine/Ui/Screen.h"
#include "Engine/Ui/Text.h"
#include "Engine/Ui/Toggle.h"
#include "GameLogic/app/DLogger.h"
#include "GameLogic/app/QorPlatform.h"
#include "GameLogic/app/save/SaveRecords.h"
#include "GameLogic/battle/flow/BattleCoreSys.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/common/activity/ActivitySaveData.h"
#include "GameLogic/common/rewards/CommonChooseSaveData.h"
#include "GameLogic/lottery/travel/TreasureHuntTravelDataMgr.h"
#include "GameLogic/modes/mijing/MiJingSaveData.h"
#include "GameLogic/shop/goods/ShopDataMgr.h"
#include "GameLogic/social/mail/MailDataMgr.h"
#include "GameLogic/ui/UISys.h"
#include "GameLogic/welfare/centre/WelfareDataMgr.h"
#include "GameProto/codec/RecordJson.h"
#include "GameProto/net/CSBattleLevelStartParam.h"
#include "QorProtoBase/GameError.h"
#include "QorProtoBase/Text.h"
#include "Robustness/Options.h"
#include "Robustness/SampleThirds.h"
#include "Support/TempFolder.h"
#include "Support/startup/SampleHost.h"
#include "Support/startup/play/ShownNodes.h"
#include "standin/Players.h"
#include "standin/Server.h"
#include "standin/services/RoleCreationService.h"

using namespace Engine;
using namespace TzGame;

namespace {

// "sample > window/path/of/node" and what it shows.
using Views = std::map<std::string, std::string>;

std::string ShownOn(const SceneObject& node) {
  std::string shown;
  if (const auto* text = node.Get<Engine::Text>(); text && text->IsEnabled()) shown += "\"" + text->GetText() + "\"";
  if (const auto* image = node.Get<Image>(); image && image->IsEnabled() && image->GetSprite()) {
    shown += " sprite " + image->GetSprite()->name;
  }
  if (const auto* toggle = node.Get<Toggle>()) shown += toggle->IsOn() ? " on" : " off";
  return shown;
}

void NoteTree(const SceneObject& node, const std::string& path, Views& views) {
  views[path] = ShownOn(node);
  std::map<std::string, int> namesakes;
  for (const SceneObject* child : node.Children()) {
    if (!child->IsActive()) continue;
    const int index = namesakes[child->Name()]++;
    NoteTree(*child, path + "/" + child->Name() + (index > 0 ? "[" + std::to_string(index) + "]" : ""), views);
  }
}

void NoteAll(Playthrough& game, const std::string& place, Views& views) {
  for (const SceneObject* window : ShownNodes::Windows()) {
    const bool isPassing = window->Name() == "TipUI" || window->Name() == "TopEffectUI";
    if (!isPassing) NoteTree(*window, place + " > " + window->Name(), views);
  }
  for (const std::string& tip : game.TakeTips()) views[place + " > tip \"" + tip + "\""] = "";
}

// Taps a few things that the front windows offer, which spends, draws and claims.
void TryControls(Playthrough& game, std::mt19937& dice) {
  constexpr int kTaps = 3;
  for (int tap = 0; tap < kTaps; ++tap) {
    std::vector<Vector2> places;
    for (SceneObject* window : ShownNodes::FrontWindows()) {
      for (const UiRect* rect : window->GetAllBelow<UiRect>()) {
        const Vector2 center = rect->CenterOnScreen();
        const bool isInSight = Rect::Between({}, Screen::Size()).Contains(center);
        if (isInSight && Pointer::TapReceiver(&rect->Object()) == &rect->Object()) places.push_back(center);
      }
    }
    if (places.empty()) return;
    const Vector2 place = places[dice() % places.size()];
    game.TapAt({place.x, Screen::Size().y - place.y});
  }
}

// Gives the number of windows that didn't open.
int PlayAsVeteran(Playthrough& game, uint32_t seed) {
  std::mt19937 dice(seed);
  int faultCount = 0;
  for (const WindowSample* sample : ThirdFor(seed)) {
    try {
      sample->Show(game);
      const bool isForDevelopers = sample->name.starts_with("GM");
      if (!isForDevelopers) TryControls(game, dice);
    } catch (const GameError& error) {
      std::cout << "the veteran at " << sample->name << ": " << error.what() << "\n";
      ++faultCount;
    }
  }
  return faultCount;
}

// What a device or a run of the program keeps for whoever plays there, as its features want it.
void ForgetDeviceSettings() {
  ClientSaveData& saves = ClientSaveData::Instance();
  saves.GetSaveData<SystemSaveData>().settingParams = SystemSaveData().settingParams;
  saves.GetSaveData<MiJingSaveData>().m_lastClickTime = 0;
  saves.GetSaveData<CommonChooseSaveData>().LastChooseIndexs.clear();
  auto& activity = saves.GetSaveData<ActivitySaveData>();
  activity.m_lastClickTime = activity.m_skipAnim = 0;
  ShopDataMgr::Instance().YiJiBaoXiangSkipAnim = ShopDataMgr::Instance().ErJiBaoXiangSkipAnim = false;
  DiceBoard().JumpAnim = false;
  DLogger::SetCloseLog(false);
  QorPlatform::debugNotchScreen = false;
  QorPlatform::ApplyNotchToScreen();
}

// Everything is open to him, and he has nothing. His ids are none of those that the veteran has met.
void SignInAsNewRole(Playthrough& game) {
  constexpr int kWorld = 13;
  constexpr uint8_t kMale = 1;
  game.Start(Begin::LoginScreen);
  StandIn::Server& server = game.Server();
  StandIn::Account& account = server.State<StandIn::Players>().AddAccount("successor", "secret");
  constexpr uint32_t kFarAway = 100'000;
  StandIn::CreateRole(server, account.uin, kWorld, "故人", kMale).data.BaseData.RoleNO += kFarAway;
  account.uin += kFarAway;
  server.RunGm(StandIn::CreateRole(server, account.uin, kWorld, "新秀", kMale), "openfunc");
  ForgetDeviceSettings();
  game.TakeTips();  // of the role before
  game.SignIn("successor");
  MailDataMgr::Instance().QueryMailList();  // the home screen asks only after a while
  // It comes by itself as soon as its activity is known, which may be too late for the first home screen.
  WelfareDataMgr::Instance().FirstCharge.SetIsNeedShowFirstCharge(false);
  UISys::Mgr().CloseWindow("FirstChargeUI");
}

void NoteRecord(const JsonValue& record, const std::string& path, Views& views) {
  views[path] = record.Text();
  for (const JsonMember& member : record.Members()) NoteRecord(member.value, path + "/" + member.key, views);
  for (size_t i = 0; i < record.Items().size(); ++i) {
    NoteRecord(record.Items()[i], path + "/" + std::to_string(i), views);
  }
}

// With what the hero goes into it, and what its screen offers him at a certain tick.
void LookAtBattle(Playthrough& game, Views& views) {
  constexpr uint32_t kTick = 60;
  SignInAsNewRole(game);
  game.Play("chapter 1; stage 1");
  const BattleCoreSys& battle = BattleCoreSys::Instance();
  game.Await("the fight", [&battle] { return battle.GetFrameID() >= kTick; });
  net::CSBattleLevelStartParam start;
  BattleCore::BattleReport::FillCsInputData(*battle.CurrentBattle(), *battle.GetStartParam(), start);
  NoteRecord(ToJson(start), "battle", views);
  NoteAll(game, "battle", views);
}

Views LookAround(Playthrough& game, uint32_t seed) {
  Views views;
  game.Start(Begin::LoginScreen);  // a client that has just started stays behind in its first login
  SampleHost::Install();           // as some of the veteran's windows have
  SignInAsNewRole(game);
  game.Wait(3);
  NoteAll(game, "home", views);
  for (const WindowSample* sample : ThirdFor(seed)) {
    const auto* line = std::get_if<const char*>(&sample->way);
    if (line != nullptr && Contains(*line, "chapter")) continue;  // into a battle
    SignInAsNewRole(game);
    try {
      line != nullptr ? game.Play(*line) : std::get<1>(sample->way)(game);
      game.Wait(1.2);
    } catch (const GameError&) {
      // A new role does not get everywhere. What he sees on the way there counts.
    }
    // How far he has come in a battle depends on how long its models took to load.
    if (!BattleSys::Instance().IsInBattle()) NoteAll(game, sample->name, views);
  }
  LookAtBattle(game, views);
  return views;
}

std::string OneLine(std::string text) { return ReplaceAll(text, "\n", "\\n"); }

Views ReadViews(const std::string& path) {
  Views views;
  for (const std::string& line : Split(CopyText(Files::Read(path)), '\n')) {
    const size_t tab = line.find('\t');
    if (tab != line.npos) views[line.substr(0, tab)] = line.substr(tab + 1);
  }
  return views;
}

void WriteViews(const std::string& path, const Views& views) {
  std::string lines;
  for (const auto& [node, shown] : views) lines += OneLine(node) + "\t" + OneLine(shown) + "\n";
  Files::Write(path, ToBytes(lines));
}

// In a process of its own, in which nobody has played.
void LookAroundAfresh(uint32_t seed, const std::string& resultPath) {
  const pid_t child = fork();
  if (child == 0) {
    {
      Playthrough game;
      WriteViews(resultPath, LookAround(game, seed));
    }
    std::exit(0);
  }
  int status = 0;
  waitpid(child, &status, 0);
  if (status != 0) throw GameError("the fresh process has failed");
}

// A login takes a frame more or less, so countdowns may be some seconds apart, growing dots one dot, and the moving
// faces of the chat one picture.
bool ReadTheSame(const std::string& shown, const std::string& other) {
  static const std::regex passing(": ?[0-9][0-9]|[0-9]+秒|\\.+\"$|(chat|face)_[a-z]+_[0-9]$");
  return shown == other || std::regex_replace(shown, passing, "") == std::regex_replace(other, passing, "");
}

int PrintDifferences(const Views& fresh, const Views& later) {
  int differences = 0;
  for (const auto& [node, shown] : later) {
    const auto before = fresh.find(node);
    if (before != fresh.end() && ReadTheSame(before->second, shown)) continue;
    std::cout << node << ": " << shown << (before == fresh.end() ? " (not there)" : " (fresh: " + before->second + ")")
              << "\n";
    ++differences;
  }
  for (const auto& [node, shown] : fresh) {
    if (later.contains(node)) continue;
    std::cout << node << ": missing (fresh: " << shown << ")\n";
    ++differences;
  }
  return differences;
}

}  // namespace

int main(int count, char** arguments) {
  uint32_t seed = 1;
  ReadOptions(count, arguments, {{"--seed", &seed}});
  const TempFolder results;
  LookAroundAfresh(seed, results.Path("fresh"));
  Playthrough game;
  const int closedCount = PlayAsVeteran(game, seed);
  WriteViews(results.Path("later"), LookAround(game, seed));
  const int differenceCount = PrintDifferences(ReadViews(results.Path("fresh")), ReadViews(results.Path("later")));
  return closedCount + differenceCount == 0 ? 0 : 1;
}
