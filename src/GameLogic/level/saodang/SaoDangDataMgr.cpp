/*
 * Keeps one batch of sweeps at a time. Sweep resets it and sends a request for each run, and each
 * award or failure then lowers the count of awaited runs, until the batch is complete at zero.
 */
#include "GameLogic/level/saodang/SaoDangDataMgr.h"

#include "GameLogic/events/ICommUI.h"
#include "GameLogic/level/stage/LevelNetMsgMgr.h"
#include "GameProto/ResDef/ChapterConfig.h"
#include "GameProto/net/CSLevelSaoDangRes.h"

namespace TzGame {

void SaoDangDataMgr::Sweep(const ResDef::ChapterConfig& chapter, int runs) {
  ClearSaoDang();
  m_batch.awaitedRuns = runs;
  const auto difficult = static_cast<ResDef::LevelDifficultType>(chapter.Difficult);
  for (int run = 0; run < runs; ++run) LevelNetMsgMgr::Instance().SendaoDangReq(difficult, chapter.ChapterID);
}

void SaoDangDataMgr::HandSaoDangAward(const net::CSLevelSaoDangRes& answer) {
  // Count and list change before the events go out, because the window reads both when it
  // refreshes.
  --m_batch.awaitedRuns;
  m_batch.awards.push_back(answer.BootyList);
  ICommUI::ShowSaoDangUI();
  ICommUI::RefreshSaoDang();
}

void SaoDangDataMgr::OnSaoDangFailed() {
  --m_batch.awaitedRuns;
  ICommUI::RefreshSaoDang();
}

}  // namespace TzGame
