/*
 * Reads the resonance table for the token window: the lowest level there is, and the words for
 * what a level gives. Both look the tables up on every call and keep no state.
 */
#include "GameLogic/cultivation/wuxingling/WuXingLingCfgMgr.h"

#include "GameProto/ResDef/RandomSkillLibraryConfig.h"
#include "GameProto/Table.h"
#include "QorProtoBase/Format.h"

namespace TzGame {
namespace WuXingLingCfgMgr {

int MinGongMingLv() {
  int lowest = 0;
  for (const ResDef::FiveElemResonanceConfig& row : Table<ResDef::FiveElemResonanceConfig>().All()) {
    // Zero stands for "none found yet", so the rows may come in any order: levels 3, 1, 2 give 1.
    if (lowest == 0 || row.Level < lowest) lowest = row.Level;
  }
  return lowest;
}

std::string EffectText(const ResDef::FiveElemResonanceConfig& resonance) {
  const auto* skill = Table<ResDef::RandomSkillLibraryConfig>().Get(resonance.SkillID);
  return skill ? Format("{0} \n{1}", resonance.AttrDesc, skill->Desc) : std::string();
}

}  // namespace WuXingLingCfgMgr
}  // namespace TzGame
