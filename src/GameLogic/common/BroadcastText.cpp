#include "GameLogic/common/BroadcastText.h"

#include "GameProto/net/CSBroadcastNotifyRes.h"
#include "QorProtoBase/Format.h"

namespace TzGame {

std::string TextOfBroadcast(const net::CSBroadcastNotifyRes& broadcast) {
  const auto& params = broadcast.FormatMsg.Params;
  if (params.empty()) return broadcast.Msg;
  return FormatList(broadcast.Msg, std::vector<FormatArg>(params.begin(), params.end()));
}

}  // namespace TzGame
