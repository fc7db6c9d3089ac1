// Sharing and praising the game: done once, paid once.
#include "GameProto/net/AccountActivityMessages.h"
#include "standin/Service.h"

namespace StandIn {
namespace {

using namespace net;

const DataFile<CSShareActConfig> kShareTasks("social/share");

enum class Task : uint8_t { Share = 1, ThumbUp };
enum class Op : uint8_t { Done = 1, Collect };
enum class State : uint8_t { Open, Done, Collected };

CSFbActOpRes ReportOrCollect(Player& player, const CSFbActOpReq& request) {
  const auto task = static_cast<Task>(request.OpType);
  Require(task == Task::Share || task == Task::ThumbUp, "没有这项任务");
  CSFbActData& data = player.Synced<CSFbActData>();
  uint8_t& state = task == Task::Share ? data.ShareState : data.DianZanState;
  if (static_cast<Op>(request.Op) == Op::Done) {
    if (state == static_cast<uint8_t>(State::Open)) state = static_cast<uint8_t>(State::Done);
    return {};
  }
  Require(state != static_cast<uint8_t>(State::Open), "分享之后方可领取");
  Require(state != static_cast<uint8_t>(State::Collected), "奖励已经领过了");
  state = static_cast<uint8_t>(State::Collected);
  return {.Booty = player.Grant(task == Task::Share ? kShareTasks->ShareBooty : kShareTasks->DianZanBooty)};
}

}  // namespace

void RegisterShareService(Server& server) {
  Sync<CSShareActConfig>(server, [](const Player&) { return *kShareTasks; });
  Sync<CSQRCodeCfg>(server, {.IsShow = 1});
  Sync<CSFbActData>(server, CSFbActData{}, Pushed::AfterAnswer);
  Serve<CSFbActOpReq>(server, ReportOrCollect);
}

}  // namespace StandIn
