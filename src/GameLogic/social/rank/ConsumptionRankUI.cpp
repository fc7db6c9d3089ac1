/*
 * Picks the rank list, activity and texts for spending in one world or in all, and hands them to
 * the shared base after the help text is set.
 */
#include "GameLogic/social/rank/ConsumptionRankUI.h"

#include "GameProto/texts/SocialTexts.h"

namespace TzGame {

void ConsumptionRankUI::InitRankType(ConsumptionRankUIRankType type) {
  using enum ResDef::ActivityType;
  using enum net::CSRankIDCommonList;
  // Any value other than type_CORSS_SVR falls to the single-world list.
  const bool isOfAllWorlds = type == ConsumptionRankUIRankType::type_CORSS_SVR;
  ShowHelp(TextDefine::ID_LABEL_CONSU_RANK_UI_RULE_CONTENT);
  Show({.kind = isOfAllWorlds ? RANKID_PLAYER_CROSS_SVR_CONSUME_ACT : RANKID_PLAYER_CONSUME_ACT,
        .activity = isOfAllWorlds ? ACTIVITY_TYPE_CROSS_SVR_CONSUM_RANK : ACTIVITY_TYPE_CONSUM_RANK,
        .title = TextDefine::ID_LABEL_CONSU_RANK_LIST_TAB,
        .toNextPlace = TextDefine::ID_LABEL_CONSU_RANK_NEED_COST,
        .toLastPlace = TextDefine::ID_LABEL_CONSU_RANK_LOW_COST});
}

}  // namespace TzGame
