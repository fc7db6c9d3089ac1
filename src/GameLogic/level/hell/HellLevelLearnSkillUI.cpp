#include "GameLogic/level/hell/HellLevelLearnSkillUI.h"

#include "GameLogic/level/hell/HellLevelCfgMgr.h"
#include "GameLogic/level/stage/LevelNetMsgMgr.h"

namespace TzGame {

int HellLevelLearnSkillUI::ReRollPriceId() const {
  return HellLevelCfgMgr::Instance().GetHellLevelIntParam(ResDef::HellFuncIdDef::HellLevelReRandSkillPriceID);
}

std::optional<int> HellLevelLearnSkillUI::SecondsToChoose() const {
  return HellLevelCfgMgr::Instance().GetHellLevelIntParam(ResDef::HellFuncIdDef::HellLevelRandomSkillTime);
}

void HellLevelLearnSkillUI::SendReRoll(uint32_t eventGid) const {
  LevelNetMsgMgr::Instance().HellLevelReRandSkillReq(eventGid);
}

void HellLevelLearnSkillUI::SendConfirm(uint32_t eventGid) const {
  LevelNetMsgMgr::Instance().HellLevelConfirmSkillReq(eventGid);
}

}  // namespace TzGame
