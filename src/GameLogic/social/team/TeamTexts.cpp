#include "GameLogic/social/team/TeamTexts.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/config/ParamConfigMgr.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameProto/texts/SocialTexts.h"

namespace TzGame::TeamTexts {

std::string SecondsLeft(int seconds) { return Format("({0}S)", seconds); }

std::string ExtraAwardTips() {
  using ResDef::FuncIdDef;
  const ParamConfigMgr& params = ParamConfigMgr::Instance();
  const int dailyCount = params.GetIntParam(FuncIdDef::LeadStudentDailyMaxCount);
  return Tr(TextDefine::ID_TIPS_TEAM_EXTRA_AWARD_TIPS, params.GetFloatParam(FuncIdDef::LeadStudentFightValDiff) + 1,
            params.GetIntParam(FuncIdDef::LeadStudentAwardCount), dailyCount - ActorHelper::GetLeadStudentBootyCount(),
            dailyCount);
}

}  // namespace TzGame::TeamTexts
