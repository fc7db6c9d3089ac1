/*
 * Passes the two server pushes about the pool on to LingGenSysMgr, which keeps the data and tells
 * the UI. Nothing is stored here; Init only sets up the two handlers.
 */
#include "GameLogic/treasure/linggen/LingGenNetMgr.h"

#include "GameLogic/net/Ask.h"
#include "GameLogic/treasure/linggen/LingGenSysMgr.h"
#include "GameProto/net/CSNotifyPlayerLingChiData.h"
#include "GameProto/net/CSNotifyPlayerLingQiData.h"

namespace TzGame {

void LingGenNetMgr::Init() {
  OnPush<net::CSNotifyPlayerLingChiData>(
      [](const net::CSNotifyPlayerLingChiData& push) { LingGenSysMgr::Instance().HandLingChiData(push); });
  OnPush<net::CSNotifyPlayerLingQiData>(
      [](const net::CSNotifyPlayerLingQiData& push) { LingGenSysMgr::Instance().HandLingQiCount(push); });
}

}  // namespace TzGame
