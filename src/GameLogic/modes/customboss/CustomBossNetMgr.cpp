/*
 * Routes the server's custom boss messages into CustomBossDataMgr and sends the player's requests.
 * Init ties each push type to its handler, so whatever the server sends lands in that one data
 * manager. The requests keep nothing here.
 */
#include "GameLogic/modes/customboss/CustomBossNetMgr.h"

#include "GameLogic/common/activity/Claiming.h"
#include "GameLogic/level/stage/LevelCfgMgr.h"
#include "GameLogic/level/stage/LevelNetMsgMgr.h"
#include "GameLogic/modes/customboss/CustomBossDataMgr.h"
#include "GameProto/net/CustomBossMessages.h"

namespace TzGame {

void CustomBossNetMgr::Init() {
  CustomBossDataMgr* data = &CustomBossDataMgr::Instance();
  OnPush<net::CSNotifyCustomBossData>(Bind<&CustomBossDataMgr::HandBossData>(data));
  OnPush<net::CSNotifyCustomBossPlayerData>(Bind<&CustomBossDataMgr::HandCustomBossPlayerData>(data));
  // The server also sends the list unasked.
  OnPush<net::CSGetCustomBossRecordRes>([data](const net::CSGetCustomBossRecordRes& history) {
    // A list that comes with a nonzero Ret is dropped, and the history already held stays as it
    // was.
    if (history.Result.Ret == 0) data->HandbattleHistory(history);
  });
}

void CustomBossNetMgr::CustomBossCustomReq(int bossId, const std::vector<int>& buffIds) {
  net::CSCustomBossCustomReq request = {.BossID = static_cast<uint32_t>(bossId)};
  request.BuffList.assign(buffIds);
  Ask(request, [] {
    // Runs as the callback of the request. Without a chapter of this type the choice has been
    // sent, but no fight starts.
    const auto* chapter = LevelCfgMgr::Instance().GetModeChapter(ResDef::ChapterType::CHAPTER_TYPE_CUSTOM_BOSS);
    if (chapter == nullptr) return;
    LevelNetMsgMgr::Instance().StartChapterReq(chapter->ChapterID, ResDef::LevelDifficultType::DifficultNormal);
  });
}

void CustomBossNetMgr::CustomBossAwardReq(bool isAll, int hardPoint) {
  AskForAwards(net::CSCustomBossAwardReq{static_cast<uint32_t>(hardPoint), isAll});
}

void CustomBossNetMgr::GetCustomBossRecordReq() { Ask(net::CSGetCustomBossRecordReq{}); }

}  // namespace TzGame
