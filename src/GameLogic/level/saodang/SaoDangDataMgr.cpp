#include "GameLogic/level/saodang/SaoDangDataMgr.h"

#include "GameLogic/events/ICommUI.h"
#include "GameLogic/events/ILevelUpUI.h"
#include "GameLogic/level/stage/LevelNetMsgMgr.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameProto/ResDef/ChapterConfig.h"
#include "GameProto/net/CSLevelSaoDangRes.h"

namespace TzGame {

void SaoDangDataMgr::Sweep(const ResDef::ChapterConfig& chapter, int runs) {
  m_batch = {.awaitedRuns = runs, .levelBefore = CurrentRole()->Level()};
  const auto difficult = static_cast<ResDef::LevelDifficultType>(chapter.Difficult);
  for (int run = 0; run < runs; ++run) LevelNetMsgMgr::Instance().SendaoDangReq(difficult, chapter.ChapterID);
}

void SaoDangDataMgr::HandSaoDangAward(const net::CSLevelSaoDangRes& answer) {
  m_batch.awards.push_back(answer.BootyList);
  ICommUI::ShowSaoDangUI();
  EndRun();
}

void SaoDangDataMgr::EndRun() {
  const bool isLast = --m_batch.awaitedRuns == 0;
  ICommUI::RefreshSaoDang();
  if (isLast) ILevelUpUI::AnnounceLevelsSince(m_batch.levelBefore);
}

}  // namespace TzGame
