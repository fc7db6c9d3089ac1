// The whole client and the stand-in server in one process, played as a player plays. Nothing is drawn, and time passes
// only by frames. Tests use it as PlayedGame; the viewer plays it too.
#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "Engine/Math/Vector.h"

namespace Engine {
class SceneObject;
}
namespace StandIn {
class Player;
class Server;
}  // namespace StandIn

namespace TzGame {

// Where a play begins.
enum class Begin {
  Veteran,      // at home, as the stand-in's well-off role with everything open
  Newcomer,     // at home, as a role that has just passed the guide
  FirstLogin,   // in the guide, as a role that has just been created
  LoginScreen,  // before signing in
};

// Nodes are named as ShownNodes.h says; points count from the upper left corner, as in a picture.
// What does not come about throws GameError with the reason.
class Playthrough {
 public:
  static constexpr Engine::Vector2 kTallScreen{750, 1624};
  // Every play begins on Wednesday, 11 June 2025, at noon in the server's zone.
  static constexpr uint32_t kStartTime = 1'749'614'400;

  Playthrough();
  ~Playthrough();

  // Before the first Start: plays on a server of another process, over real sockets and HTTP transfers. Whatever needs
  // Server() is then of no use, and frames take as long as their time says.
  void ConnectTo(const std::string& address);
  // Starts the client, or logs it out, and begins on a server that has never seen the player.
  void Start(Begin begin);
  // The same on a copy of a server's data, as its first role and when that last logged in, whatever its password is.
  void Continue(const std::string& dataFolder);
  // Logs out, starts the server anew from what it has saved, and logs in again.
  void Restart();
  // The server alone; the client finds its line cut.
  void RestartServer();
  // From the login screen, up to the first window of the game or to the role creation.
  void SignIn(const std::string& account);
  // As if the phone had one; it may be called before Start.
  void ShowNotch();

  // Each tap waits until it arrives and until the server has answered. Then the layout is checked.
  template <class... More>
  void Tap(std::string_view node, const More&... more) {
    TapNode(node);
    (TapNode(more), ...);
  }
  void TapAt(Engine::Vector2 point);
  // Replaces the text of an input field.
  void Type(std::string_view node, const std::string& text);
  // The same, of the field that was tapped last.
  void Write(const std::string& text);
  // From its middle; the finger rests before it lifts, so that nothing glides on.
  void Drag(std::string_view node, Engine::Vector2 way) { DragFrom(PlaceOf(node), way); }
  void DragFrom(Engine::Vector2 start, Engine::Vector2 way);
  // A finger that stays down while time passes, as on a battle's stick.
  void Hold(Engine::Vector2 point, int finger = 0);
  void MoveTo(Engine::Vector2 point, int finger = 0);
  void Release(int finger = 0);
  // The phone's back key.
  void PressBack();

  // A line of the GM console, such as "addmoney 1 500".
  void Gm(std::string_view line);
  void Give(int itemId, int count = 1);
  // By the names in the tables: "玄铁×3, 元宝×100".
  void Give(std::string_view rewards);
  // Earns what the role's experience still lacks to this level, with whatever each level on the way brings.
  void RiseTo(uint32_t level);
  // Changes the role on the server, as a service would.
  void Act(const std::function<void(StandIn::Player&)>& work);
  // Steps parted by ";": "m_btnMail m_btnReceiveAll; gm additem 2001 5; wait 2". PlayLine.cpp lists them.
  void Play(std::string_view line);

  void Wait(double seconds);
  // Both clocks leap, without the frames between: for hours and days. A battle stands still meanwhile.
  void Skip(double seconds);
  void Await(std::string_view what, const std::function<bool()>& condition, double maxSeconds = 10);
  // Until such a node or window is shown.
  void Await(std::string_view node, double maxSeconds = 10);
  // One frame of client and server.
  void Step(double seconds);

  Engine::SceneObject& Node(std::string_view node);
  std::string TextOf(std::string_view node);
  // In reading order.
  std::vector<std::string> TextsOf(std::string_view node);
  std::string SpriteOf(std::string_view node);
  Engine::Vector2 PlaceOf(std::string_view node);
  // Windows are nodes too, called like their classes.
  bool IsShown(std::string_view node);
  int CountOf(std::string_view node);
  // The one that the player works in.
  std::string TopWindow();
  // Those that were shown since the last call.
  std::vector<std::string> TakeTips();
  StandIn::Server& Server();

  // Notes what does not fit or is covered in the front windows and stays so for a while.
  void CheckLayout();
  // Since the last call: whatever was missing, logged as a warning or an error, or found by a layout check.
  std::vector<std::string> TakeProblems();

  // For others who play beside the client.
  std::function<void()> afterEachFrame;

  // For steps that only the viewer knows. Answers whether it has taken the step.
  std::function<bool(const std::string& word, const std::string& rest)> onOtherStep;

 private:
  struct State;

  // With the data folder of this start.
  void StartServer(uint32_t time);
  void Boot();
  void LogOut();
  void CreateRole();
  void AwaitGame();
  void TapNode(std::string_view node);
  void Settle();

  std::unique_ptr<State> m_state;
};

}  // namespace TzGame
