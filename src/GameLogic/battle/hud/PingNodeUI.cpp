#include "GameLogic/battle/hud/PingNodeUI.h"

#include "GameProto/ResDef/PingConfig.h"
#include "GameProto/Table.h"
#include "QorProtoBase/Format.h"

namespace TzGame {

const ResDef::PingConfig* PingCfgMgr::GetConfig(int pingMs) {
  const ResDef::PingConfig* highest = nullptr;
  for (const ResDef::PingConfig& range : Table<ResDef::PingConfig>()) {
    if (range.PingRangeMin <= pingMs && pingMs <= range.PingRangeMax) return &range;
    if (highest == nullptr || range.PingRangeMax > highest->PingRangeMax) highest = &range;
  }
  return highest;
}

void PingNodeUI::SetValue(int pingMs, bool isWifi) {
  const ResDef::PingConfig* range = PingCfgMgr::GetConfig(pingMs);
  if (range == nullptr) return;
  ObjectHandle(rootObject()).sprite(range->bkgIcon);
  m_imgIcon.sprite(isWifi ? range->wifiIcon : range->noWifiIcon);
  m_textPing.text(Format("<color=#{0}>{1}ms</color>", range->Color, pingMs));
}

}  // namespace TzGame
