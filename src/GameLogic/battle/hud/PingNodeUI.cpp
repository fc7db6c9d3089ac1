/*
 * Paints a delay with the sprites and text colour of its range; with an empty table the node keeps
 * what it showed before.
 */
#include "GameLogic/battle/hud/PingNodeUI.h"

#include "GameLogic/battle/hud/PingCfgMgr.h"
#include "QorProtoBase/Format.h"

namespace TzGame {

void PingNodeUI::SetValue(int pingMs, bool isWifi) {
  const ResDef::PingConfig* range = PingCfgMgr::GetConfig(pingMs);
  if (range == nullptr) return;
  m_imgBkg.sprite(range->bkgIcon);
  m_imgIcon.sprite(isWifi ? range->wifiIcon : range->noWifiIcon);
  m_textPing.text(Format("<color=#{0}>{1}ms</color>", range->Color, pingMs));
}

}  // namespace TzGame
