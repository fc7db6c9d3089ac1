#include "GameLogic/social/rank/AmountRankUI.h"

#include "GameLogic/common/activity/Banner.h"
#include "GameLogic/social/rank/AmountRankPages.h"
#include "GameLogic/social/rank/PlayerRankDataMgr.h"
#include "GameLogic/social/rank/PlayerRankNetMgr.h"
#include "GameLogic/social/rank/RankConfigMgr.h"
#include "GameProto/texts/SocialTexts.h"

namespace TzGame {

void AmountRankUI::Show(const AmountRank& rank) {
  enum Tab { kPlaces, kRewards };
  Pages().SetShareParam(0, rank);
  Pages().BindChildPage<AmountRankPage>(kPlaces, rank.title, "fn_rank");
  Pages().BindChildPage<AmountRankAwardPage>(kRewards, TextDefine::ID_LABEL_CONSU_RANK_AWARD_TAB, "chest_gold");
  ShowTabs(kPlaces);
  ShowTimeLeft(*this, m_itemTime, rank.activity,
               {.running = TextDefine::ID_LABEL_CONSU_RANK_TIME, .grace = TextDefine::ID_LABEL_CONSU_RANK_END_TIP});
  if (const ResDef::RankConfig* config = RankConfigMgr::Instance().GetRankCfgById(rank.kind)) {
    SetTitle(config->RankName);
    PlayerRankNetMgr::Instance().PlayerRankReq(rank.kind, config->MaxRecord);
  }
}

void AmountRankUI::OnDestroy() { PlayerRankDataMgr::Instance().ClearALLRank(); }

}  // namespace TzGame
