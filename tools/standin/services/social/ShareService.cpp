// Sharing and praising the game: done once, paid once.
#include "GameProto/net/AccountActivityMessages.h"
#include "standin/Service.h"

namespace StandIn {
namespace {

using namespace net;

// Leads the two tasks, sharing and praising, each through its own state in the synced CSFbActData:
// UnFinished, UnCollected, HaveCollected. One request reports a task as done, another collects the
// booty set in the data file.
const DataFile<CSShareActConfig> kShareTasks("social/share");

CSFbActOpRes ReportOrCollect(Player& player, const CSFbActOpReq& request) {
  const auto task = static_cast<FBActType>(request.OpType);
  Require(task == FBActType::Share || task == FBActType::ThumbUp, "没有这项任务");
  CSFbActData& data = player.Synced<CSFbActData>();
  uint8_t& state = task == FBActType::Share ? data.ShareState : data.DianZanState;
  if (request.Op == FBActOp::Done) {
    // Only an unfinished task moves on, so reporting it again after collecting does not open the
    // reward a second time.
    if (state == FBActStatus::UnFinished) state = static_cast<uint8_t>(FBActStatus::UnCollected);
    return {};
  }
  Require(state != FBActStatus::UnFinished, "分享之后方可领取");
  Require(state != FBActStatus::HaveCollected, "奖励已经领过了");
  // From here on a further request to collect is refused by the check above.
  state = static_cast<uint8_t>(FBActStatus::HaveCollected);
  return {.Booty = player.Grant(task == FBActType::Share ? kShareTasks->ShareBooty : kShareTasks->DianZanBooty)};
}

}  // namespace

void RegisterShareService(Server& server) {
  Sync<CSShareActConfig>(server, [](const Player&) { return *kShareTasks; });
  Sync<CSQRCodeCfg>(server, {.IsShow = 1});
  Sync<CSFbActData>(server, CSFbActData{}, Pushed::AfterAnswer);
  Serve<CSFbActOpReq>(server, ReportOrCollect);
}

}  // namespace StandIn
