#include "GameLogic/social/chat/ChatConfigMgr.h"

#include <algorithm>

#include "GameBase/ui/RichTextCfgHelper.h"
#include "GameProto/ResDef/ChatExpressionConfig.h"
#include "GameProto/ResDef/MultiplayerExpressionConfig.h"
#include "GameProto/Table.h"

namespace TzGame {
namespace {

template <class Row>
void RegisterFacesOf() {
  for (const Row& frame : Table<Row>()) {
    RichTextCfgHelper::AddExpressData(frame.FormatStr, frame.AtlasName, frame.IconName, frame.FrameNo);
  }
}

}  // namespace

void ChatConfigMgr::RegisterFaces() {
  RegisterFacesOf<ResDef::ChatExpressionConfig>();
  RegisterFacesOf<ResDef::MultiplayerExpressionConfig>();
}

std::vector<std::string> ChatConfigMgr::GetFaceFormats() {
  std::vector<std::string> keys;
  for (const ResDef::ChatExpressionConfig& frame : Table<ResDef::ChatExpressionConfig>()) {
    if (std::ranges::count(keys, frame.FormatStr) == 0) keys.push_back(frame.FormatStr);
  }
  return keys;
}

}  // namespace TzGame
