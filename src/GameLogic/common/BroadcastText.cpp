/*
 * Turns a broadcast into the line to show: without parameters Msg is used as it stands, otherwise
 * it is the pattern for them, each first passed through PlainName.
 */
#include "GameLogic/common/BroadcastText.h"

#include "GameLogic/net/PlainNames.h"
#include "GameProto/net/CSBroadcastNotifyRes.h"
#include "QorProtoBase/Format.h"

namespace TzGame {

std::string TextOfBroadcast(const net::CSBroadcastNotifyRes& broadcast) {
  if (broadcast.FormatMsg.Params.empty()) return broadcast.Msg;
  std::vector<FormatArg> params;
  for (const std::string& param : broadcast.FormatMsg.Params) params.emplace_back(PlainName(param));
  return FormatList(broadcast.Msg, params);
}

}  // namespace TzGame
