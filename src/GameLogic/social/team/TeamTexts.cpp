/*
 * Builds the texts about teams that more than one window needs, from the game's parameters and the
 * role's count for today.
 */
#include "GameLogic/social/team/TeamTexts.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameProto/Params.h"
#include "GameProto/ResDef/FuncIdDef.h"
#include "GameProto/texts/SocialTexts.h"

namespace TzGame::TeamTexts {

std::string SecondsLeft(int seconds) { return Format("({0}S)", seconds); }

std::string ExtraAwardTips() {
  using ResDef::FuncIdDef;
  const int dailyCount = IntParam(FuncIdDef::LeadStudentDailyMaxCount);
  // The count is given as what is left: with 5 a day and 2 used, the last two arguments are 3 and
  // 5.
  return Tr(TextDefine::ID_TIPS_TEAM_EXTRA_AWARD_TIPS, Param(FuncIdDef::LeadStudentFightValDiff) + 1,
            IntParam(FuncIdDef::LeadStudentAwardCount), dailyCount - ActorHelper::GetLeadStudentBootyCount(),
            dailyCount);
}

}  // namespace TzGame::TeamTexts
