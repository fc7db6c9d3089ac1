/*
 * Lists what the skills of the elements activate, a row for each config with its icon and
 * description. The colour of the description tells whether the learned skills are enough, which
 * CheckCanActive works out for each row.
 */
#include "GameLogic/level/hell/FiveElemActivePage.h"

#include <algorithm>

#include "GameLogic/level/hell/HellLevelCfgMgr.h"
#include "GameLogic/ui/UISpriteHelper.h"

namespace TzGame {
namespace {

using Activation = ResDef::WuXingSkillActiveAddAttrConfig;

bool CheckCanActive(const Activation& activation, std::span<const uint32_t> learnedSkills) {
  const auto group = HellLevelCfgMgr::Instance().GetRandomSkillLibGroupCfgList(activation.RandomSkillLibGroupID);
  // One member of the group has to reach the number alone; different members don't add up. With 3
  // needed and a group of 7 and 9, the learned skills 7, 7, 9 are not enough, but 7, 7, 7 are. An
  // empty group is never active.
  return std::ranges::any_of(group, [&](const ResDef::RandomSkillLibGroupConfig* member) {
    const auto skillId = static_cast<uint32_t>(member->RandomSkillLibID);
    return std::ranges::count(learnedSkills, skillId) >= activation.ActiveNeedNum;
  });
}

}  // namespace

void FiveElemActivePage::Init(std::span<const uint32_t> learnedSkills) {
  const HellLevelCfgMgr& hell = HellLevelCfgMgr::Instance();
  const auto fillRow = [&](FiveElemActivePageItem_tpl& row, const Activation& activation) {
    const auto type = static_cast<net::HellLevelType>(activation.HellLevelType);
    UISpriteHelper::SetSprite(row.m_imgAttr, hell.GetHellLevelTypeIcon(type));
    row.m_textDes.text(activation.AddSkillDesc);
    row.m_textDes.color(Color::FromRgb(CheckCanActive(activation, learnedSkills) ? 0x7bf13c : 0xbdbdbd));
  };
  m_activePageItems.fill(*this, m_tfFiveElemContent, hell.GetWuXingSkillActiveAddAttrCfgs(), fillRow);
}

}  // namespace TzGame
