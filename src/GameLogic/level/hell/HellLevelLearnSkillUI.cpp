/*
 * Gives the skill offer its hell variant: the price id of a re-roll and the seconds to choose are
 * read from parameters at each call, and re-rolling and confirming become requests to the server
 * that carry the event's id.
 */
#include "GameLogic/level/hell/HellLevelLearnSkillUI.h"

#include "GameLogic/level/stage/LevelNetMsgMgr.h"
#include "GameProto/Params.h"
#include "GameProto/ResDef/HellFuncIdDef.h"

namespace TzGame {

int HellLevelLearnSkillUI::ReRollPriceId() const {
  return IntParam(ResDef::HellFuncIdDef::HellLevelReRandSkillPriceID);
}

std::optional<int> HellLevelLearnSkillUI::SecondsToChoose() const {
  return IntParam(ResDef::HellFuncIdDef::HellLevelRandomSkillTime);
}

void HellLevelLearnSkillUI::SendReRoll(uint32_t eventGid) const {
  LevelNetMsgMgr::Instance().HellLevelReRandSkillReq(eventGid);
}

void HellLevelLearnSkillUI::SendConfirm(uint32_t eventGid) const {
  LevelNetMsgMgr::Instance().HellLevelConfirmSkillReq(eventGid);
}

}  // namespace TzGame
