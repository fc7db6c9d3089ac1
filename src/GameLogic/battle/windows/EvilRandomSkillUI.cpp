/*
 * Shows a bargain of one skill for health and carries the player's answer. Init builds both texts
 * from the tables, the price from a fixed row and the gain from the offered id. Accepting only
 * sends the request with the event's gid; the window stays until OnLearnEvilSkillSuccess arrives,
 * while refusing closes it with no request.
 */
#include "GameLogic/battle/windows/EvilRandomSkillUI.h"

#include <cmath>

#include "GameLogic/app/Tr.h"
#include "GameLogic/battle/hud/SkillItem.h"
#include "GameLogic/common/rewards/BootyConfigMgr.h"
#include "GameLogic/common/rewards/BootyHelper.h"
#include "GameLogic/events/IBattleUI.h"
#include "GameLogic/level/stage/LevelNetMsgMgr.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameProto/Params.h"
#include "GameProto/ResDef/BuffAttrConfig.h"
#include "GameProto/ResDef/FuncIdDef.h"
#include "GameProto/ResDef/RandomSkillLibraryConfig.h"
#include "GameProto/ResDef/RandomSkillType.h"
#include "GameProto/Table.h"
#include "GameProto/net/CSActorAttrData.h"
#include "GameProto/texts/BattleTexts.h"

namespace TzGame {
namespace {

// The buff's first attribute is a share of the hero's full health: -0.25 with a MaxHP of 1000
// makes -250, shown as 250 without its sign. A fraction is cut off, and a missing table row gives
// an empty text.
std::string HealthPriceText() {
  const int priceId = IntParam(ResDef::FuncIdDef::EvilFixSkillID);
  const auto* price = Table<ResDef::RandomSkillLibraryConfig>().Get(priceId);
  const auto* buff = price ? Table<ResDef::BuffAttrConfig>().Get(price->BuffID, 1) : nullptr;
  if (buff == nullptr) return {};
  const float health = buff->AttrData[0].Value * static_cast<float>(CurrentRole()->AttrData().MaxHP);
  return Tr(TextDefine::ID_LABEL_LOST_HP, static_cast<int>(std::abs(health)));
}

std::string GainText(const ResDef::RandomSkillLibraryConfig& entry) {
  // A reward's name comes from the first booty of its RewardID, not from the entry.
  if (entry.Type != ResDef::RandomSkillType::RewardIDType) return Tr(TextDefine::ID_LABEL_GET_SKILL, entry.Name);
  const auto booty = BootyConfigMgr::Instance().GetBootyConfigByBootyID(entry.RewardID);
  if (booty.empty()) return {};
  return Tr(TextDefine::ID_LABEL_GET_SKILL, BootyHelper::GetBaseShowData(*booty.front()).ItemName);
}

}  // namespace

void EvilRandomSkillUI::OnCreate() {
  m_btnRefuse.click([this] { Close(); });
  AddUIEvent(IBattleUI::OnLearnEvilSkillSuccess, [this] { Close(); });
}

void EvilRandomSkillUI::Init(uint32_t gid, int skillId) {
  ScaleIn(m_goBody);
  const auto* entry = Table<ResDef::RandomSkillLibraryConfig>().Get(skillId);
  m_textLost.text(HealthPriceText());
  m_textGet.text(entry ? GainText(*entry) : "");
  m_textDes.text(entry ? entry->Desc : "");
  m_itemSkill->RefreshData(skillId, {.quality = true, .tip = true});
  // There is one skill to choose, so its index is 0.
  m_btnAsign.click([gid] { LevelNetMsgMgr::Instance().SelectLevelEventReq(gid, 0); });
}

}  // namespace TzGame
