/*
 * Fills three views of the mount's skills from table rows and turns clicks into server requests.
 * The book list comes from the role's goods; HorseCfgMgr maps a book's item id to a skill id,
 * which finds the row with attributes and price. The merge result uses the same lookup. The
 * level-up offer starts instead from the server's id for a learned skill, which HorseSys turns
 * into a table id. Nothing here changes the skill data itself; that arrives through HorseSys.
 */
#include "GameLogic/companion/horse/HorseSkillWindows.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/EmptyState.h"
#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/common/attributes/AttrHelper.h"
#include "GameLogic/common/growth/UnitSkillUI.h"
#include "GameLogic/common/rewards/RewardItem.h"
#include "GameLogic/companion/horse/HorseCfgMgr.h"
#include "GameLogic/companion/horse/HorseSys.h"
#include "GameLogic/events/IHorseLogic.h"
#include "GameLogic/events/IHorseUI.h"
#include "GameLogic/net/Ask.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/role/PlayerEquipData.h"
#include "GameLogic/ui/UISys.h"
#include "GameProto/ResDef/HorseSkillConfig.h"
#include "GameProto/ResDef/HorseSkillUpgradeConfig.h"
#include "GameProto/net/CSHorseSkillActiveReq.h"
#include "GameProto/net/CSHorseSkillActiveRes.h"
#include "GameProto/net/CSHorseSkillUpgradeReq.h"
#include "GameProto/net/CSHorseSkillUpgradeRes.h"
#include "GameProto/texts/CompanionTexts.h"
#include "QorProtoBase/Text.h"

namespace TzGame {
namespace {

using ResDef::HorseSkillConfig;

BootyBaseShowData BookOf(uint32_t itemId, uint32_t count) {
  return BootyHelper::GetBaseShowData(itemId, count, ResDef::BootyItemType::BOOTY_ITEM_TYPE_GOODS);
}

// Two tables share the skill id as key: one says how the skill looks and what it gives, the other
// what its next step costs. If either row is absent, an empty UnitSkill comes back.
UnitSkill StepOfSkill(uint32_t skillGid) {
  const uint32_t skillId = HorseSys::Instance().GetSkillID(skillGid);
  const auto* skill = Table<HorseSkillConfig>().Find(skillId);
  const auto* step = Table<ResDef::HorseSkillUpgradeConfig>().Find(skillId);
  if (skill == nullptr || step == nullptr) return {};
  UnitSkill shown{.name = skill->SkillName,
                  .icon = skill->SkillIcon,
                  .quality = skill->Quality,
                  .level = skill->IconLv,
                  .effect = AttrHelper::GainText(skill->AttrList),
                  .cost = Cost::Of(*step),
                  .isLeftToServer = true};
  // UpgradeSkillID names another skill row, so a raised skill goes by a different skill id. With 0
  // there is no further step and nextEffect stays empty.
  const auto* next = step->UpgradeSkillID != 0 ? Table<HorseSkillConfig>().Get(step->UpgradeSkillID) : nullptr;
  if (next != nullptr) shown.nextEffect = AttrHelper::GainText(next->AttrList);
  return shown;
}

}  // namespace

void HorseSkillBookRow::UpdateItem(const GoodsInfo& book) {
  const BootyBaseShowData item = BookOf(book.ItemID(), book.ItemNum());
  m_itemBook.as<RewardItem>().InitItem(item);
  m_textName.text(item.ItemName);
  const auto* skill = Table<HorseSkillConfig>().Get(HorseCfgMgr::GetSkillIDByBook(book.ItemID()));
  if (skill == nullptr) return;
  m_textAttrs.text(Join(AttrHelper::GainsOf(skill->AttrList), "\n"));
  ShowCost(m_textCost, m_imgCost, skill->ConsumeMoneyType, skill->ConsumeMoneyNum);
  // The id is captured by value, so a later click needs neither the book nor the row. The request
  // names the skill, not the book, and the list is told to close right after it.
  m_btnSelect.click([skillId = skill->SkillID] {
    Ask(net::CSHorseSkillActiveReq{.SkillID = skillId});
    IHorseUI::ShowSelectHorseSkillUI(false);
  });
}

void HorseSkillSelectItemUI::OnCreate() {
  m_btnClose.click([this] { Close(); });
  const GoodsList books = CurrentRole()->EquipData().GetAllHorseSkillItemInfos(PlayerEquipData::HorseSkillItems::All);
  m_itemEmpty.show(books.empty());
  m_books.fill(*this, m_scrollBooks, books,
               [](HorseSkillBookRow& row, const GoodsInfoPtr& book) { row.UpdateItem(*book); });
}

void HorseSkillCompoundResultUI::InitUI(bool isSuccess, uint32_t bookId) {
  m_btnMask.click([this] { Close(); });
  m_goRays.show(isSuccess);
  m_imgRibbon.grey(!isSuccess);
  m_textResult.text(Tr(isSuccess ? TextDefine::ID_LABEL_HORSE_SKILL_COMPOUND_SUCCESS
                                 : TextDefine::ID_LABEL_HORSE_SKILL_COMPOUND_FAIL));
  // A failed merge shows its book in the same way; isSuccess alters only the rays, the ribbon and
  // the heading.
  const BootyBaseShowData item = BookOf(bookId, 1);
  m_itemBook->InitItem(item);
  m_textName.text(item.ItemName);
  const auto* skill = Table<HorseSkillConfig>().Find(HorseCfgMgr::GetSkillIDByBook(bookId));
  m_textAttrs.text(skill ? AttrHelper::GainText(skill->AttrList) : "");
}

void OfferHorseSkillLevelUp(uint32_t skillGid) {
  // The skill is passed as a function, not as a ready value. Each read starts again from the gid,
  // so it follows a skill id that has changed behind it.
  UnitSkillUI::OfferLevelUp({.readSkill = [skillGid] { return StepOfSkill(skillGid); },
                             .dataChanged = IHorseLogic::OnHorseSkillDataChange,
                             .levelUp =
                                 [skillGid] {
                                   Ask(net::CSHorseSkillUpgradeReq{.SkillGID = skillGid});
                                   UISys::Mgr().CloseWindow<UnitSkillUI>();
                                 }});
}

}  // namespace TzGame
