/*
 * Turns a library entry into the name, description, icon and frame that a cell or a tip shows. The
 * entry's own texts are taken first; then its type chooses the frame and the table in which the
 * icon is looked up. A reward replaces the texts as well.
 */
#include "GameLogic/battle/hud/LibrarySkillLook.h"

#include "GameLogic/battle/hud/SkillConfigMgr.h"
#include "GameLogic/common/rewards/BootyConfigMgr.h"
#include "GameLogic/common/rewards/BootyHelper.h"
#include "GameLogic/scene/buff/BuffConfigMgr.h"
#include "GameProto/ResDef/RandomSkillType.h"
#include "GameProto/Table.h"

namespace TzGame {
namespace {

void TakeFirstReward(int bootyId, LibrarySkillLook& look) {
  const auto rows = BootyConfigMgr::Instance().GetBootyConfigByBootyID(bootyId);
  // The entry's own name and description then stay, and there is no icon and no count.
  if (rows.empty()) return;
  const BootyBaseShowData reward = BootyHelper::GetBaseShowData(*rows.front());
  look.name = reward.ItemName;
  look.description = reward.Des;
  look.icon = reward.Icon;
  look.rewardCount = reward.Num;
}

}  // namespace

LibrarySkillLook LibrarySkillLook::Of(const ResDef::RandomSkillLibraryConfig& entry) {
  using enum ResDef::RandomSkillType;
  const SkillConfigMgr& skills = SkillConfigMgr::Instance();
  LibrarySkillLook look;
  look.name = entry.Name;
  look.description = entry.Desc;

  // A type that is not listed keeps the entry's texts but gets neither frame nor icon.
  switch (static_cast<ResDef::RandomSkillType>(entry.Type)) {
    case AttachSkillIDType:
      look.frame = "ty_frame_icon_purple";
      if (const auto* skill = skills.GetSkillBaseConfig(entry.SkillID)) look.icon = skill->SkillIcon;
      break;
    case SubSkillIDType:
      look.frame = "ty_frame_icon_blue";
      if (const auto* skill = Table<ResDef::SubSkillConfg>().Find(entry.SkillID)) look.icon = skill->SkillIcon;
      break;
    case RewardIDType:
      look.frame = "ty_frame_icon_orange";
      TakeFirstReward(entry.RewardID, look);
      break;
    case BuffIDType:
      look.frame = "ty_frame_icon_green";
      // The icon is the entry's own; the buff's row only has to exist.
      if (BuffConfigMgr::Instance().GetBuffConfig(entry.BuffID)) look.icon = entry.BuffIcon;
      break;
  }
  return look;
}

}  // namespace TzGame
