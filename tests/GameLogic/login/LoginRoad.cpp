/*
 * Takes the client step by step from boot to the home screen, and gives tests the taps, typing and
 * waits for it. Each Reach method first calls the one before it and returns early if its goal is
 * already met. Waiting runs the client until a condition holds or the time is up, then throws.
 * Tips are collected from the login screen on and consumed by AwaitTip.
 */
#include "GameLogic/login/LoginRoad.h"

#include "Engine/Ui/Handles.h"
#include "Engine/Ui/Inspection.h"
#include "GameLogic/app/QorPlatform.h"
#include "GameLogic/events/ILoginUI.h"
#include "GameLogic/login/AccountAuthMgr.h"
#include "GameLogic/login/LoginSys.h"
#include "GameLogic/login/WorldDirMgr.h"
#include "GameLogic/role/DataCenterSys.h"
#include "GameLogic/ui/UISys.h"
#include "standin/play/Hooks.h"

namespace TzGame {
namespace {

SceneObject* RootOf(std::string_view window) {
  const UIWindow* open = UISys::Mgr().GetUIWindowByType(window);
  return open ? open->rootObject() : nullptr;
}

}  // namespace

LoginRoad::LoginRoad() {
  StandIn::OnNewRole(client.Server(), [](StandIn::Player& role) { role.Base().IsFinGuide = 1; });
}

void LoginRoad::ReachLoginScreen() {
  // The log exists from the first call on, so it doubles as the mark that the client has booted.
  if (log) return;
  if (!client.Boot()) throw GameError("the client has not started");
  // Boot comes first, then the fakes replace what it has registered, and Init reads them. Tips
  // shown before the hook below are not collected.
  platform->isDesktop = true;
  DPlatform::RegistImp(platform);
  DQorLib::RegistImp(host);
  QorPlatform::Init();
  log.emplace();
  UISys::Mgr().onTipShown += [this](const std::string& tip) { tips.push_back(tip); };
}

void LoginRoad::ReachStartButton() {
  ReachLoginScreen();
  // After a logout this is false again, so the same call signs in anew.
  if (Auth().IsAuthSuccess()) return;
  LoginSys::Instance().SetFirstOpenUserPrivacy(false);
  ILoginUI::SetAgreeUserPrivacy(true);
  SignIn("ann", "secret");
  Tap(kLogin, "Notify/m_btnKnow");
}

void LoginRoad::ReachRoleCreation() {
  if (log && IsOpen(kCreation)) return;
  ReachStartButton();
  TapStart();
  Await("a proposed name", [] { return !TextAt(kCreation, "m_rectContainer/m_inputName/Text").empty(); });
}

void LoginRoad::ReachGame() {
  // Only for an account without a role: with one, the start button leads straight home and the
  // wait for a proposed name runs out.
  ReachRoleCreation();
  Tap(kCreation, "m_rectContainer/m_btnCommit");
  Await("the role's data", [] { return IsOpen(kHome) && !IsOpen("LoadingUI"); });
}

void LoginRoad::SignIn(const std::string& user, const std::string& password) {
  Type(kLogin, "SwitchActFrame/m_inputUser", user);
  Type(kLogin, "SwitchActFrame/m_inputPwd", password);
  Tap(kLogin, "SwitchActFrame/m_btnLogin");
}

void LoginRoad::Tap(std::string_view window, std::string_view path) {
  std::string obstacle;
  // Engine::Tap returns what is in the way, or nothing once the tap has arrived. It is tried again
  // at each poll, and the last obstacle ends up in the error.
  const auto arrives = [&] {
    SceneObject* root = RootOf(window);
    obstacle = root ? Engine::Tap(*root, path) : "it is not open";
    return obstacle.empty();
  };
  if (!client.RunUntil(arrives, 5)) throw GameError(Format("no tap reached {0} of {1}: {2}", path, window, obstacle));
}

void LoginRoad::Type(std::string_view window, std::string_view path, const std::string& text) {
  Tap(window, path);
  // Clears the field first, since it may hold a stored or proposed text that typing would only
  // extend.
  InputField::Focused()->SetText("");
  InputField::Focused()->Type(text);
}

void LoginRoad::Await(const std::string& what, const std::function<bool()>& condition, double maxSeconds) {
  if (!client.RunUntil(condition, maxSeconds))
    throw GameError(Format("waited for {0}; tips: {1}", what, Join(tips, " | ")));
}

void LoginRoad::AwaitWindow(std::string_view window, double maxSeconds) {
  Await(std::string(window), [window] { return IsOpen(window); }, maxSeconds);
}

void LoginRoad::AwaitTip(const std::string& tip, double maxSeconds) {
  // The whole text must match, and a tip shown before this call counts too. Clearing afterwards
  // makes a repeated tip wait for a new showing.
  Await(tip, [&] { return std::ranges::count(tips, tip) > 0; }, maxSeconds);
  tips.clear();
}

void LoginRoad::Answer(const std::string& path, std::string body) {
  client.Server().Http().Route(path, [body](const StandIn::HttpRequest&) { return StandIn::HttpResponse{body}; });
}

bool LoginRoad::IsOpen(std::string_view window) { return RootOf(window) != nullptr; }

bool LoginRoad::IsShown(std::string_view window, std::string_view path) {
  return ObjectHandle(RootOf(window)).find(path).shown();
}

std::string LoginRoad::TextAt(std::string_view window, std::string_view path) {
  return ObjectHandle(RootOf(window)).find<TextHandle>(path).text();
}

std::string LoginRoad::DialogText() {
  AwaitWindow(kDialog);
  return TextAt(kDialog, "bkg/m_contentBg/m_textContent");
}

AccountAuthMgr& LoginRoad::Auth() { return DataCenterSys::Instance().AuthMgr(); }

WorldDirMgr& LoginRoad::Directory() { return DataCenterSys::Instance().DirMgr(); }

int LoginRoad::RequestsOf(const std::string& path) {
  return static_cast<int>(std::ranges::count(client.Server().Http().Requested(), path));
}

}  // namespace TzGame
