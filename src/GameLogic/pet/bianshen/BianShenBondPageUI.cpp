/*
 * Fills a page with one row for each bond, showing its members, condition, effect and addition.
 * The level decides the form of a row: at 0 an offer to activate, above that the current values
 * with the next ones in brackets and a cost, and at the last level the current values alone. Each
 * refresh reads the tables and the current role's data anew. The buttons only send a request and
 * change nothing in the row themselves.
 */
#include "GameLogic/pet/bianshen/BianShenBondPageUI.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/common/growth/AttrList.h"
#include "GameLogic/common/items/EquipItem.h"
#include "GameLogic/common/rewards/BootyHelper.h"
#include "GameLogic/net/Ask.h"
#include "GameLogic/pet/bianshen/BianShenConfigMgr.h"
#include "GameLogic/pet/bianshen/BianShenData.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameProto/ResDef/BianShenRows.h"
#include "GameProto/Table.h"
#include "GameProto/net/BianShenMessages.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/PetTexts.h"
#include "QorProtoBase/Format.h"

namespace TzGame {
namespace {

using ResDef::BianShenBondBaseConfig;
using ResDef::BianShenBondLevelConfig;

const BianShenData& OwnForms() { return CurrentRole()->BianShenData(); }

// 0 until it is activated.
int LevelOf(const BianShenBondBaseConfig& bond) {
  const net::CSBianShenBondEntry* owned = OwnForms().GetBianShenBondEntry(bond.BondID);
  return owned ? owned->Level : 0;
}

// Before that, the row of its first level says what it will do.
const BianShenBondLevelConfig* LevelRowOf(const BianShenBondBaseConfig& bond) {
  // Level 0 reads row 1, level 3 reads row 3. The result may be null, which
  // RefreshCurrentChildPage uses to leave a bond out.
  return Table<BianShenBondLevelConfig>().Get(bond.BondID, std::max(LevelOf(bond), 1));
}

// Green for a member that does its part, red for one that is missing, or short of `needStar`.
std::string MemberNames(const BianShenBondBaseConfig& bond, uint32_t needStar) {
  std::string names;
  for (const uint32_t type : BianShenConfigMgr::MembersOf(bond)) {
    const auto* form = Table<ResDef::BianShenBaseConfig>().Get(type);
    if (form == nullptr) continue;
    const net::CSBianShenEntry* owned = OwnForms().GetBianShenDataEntry(type);
    // With `needStar` 0 it is enough to own the form; with 3, an owned form at star 2 is still
    // red.
    const bool isReady = owned != nullptr && owned->StarLevel >= needStar;
    // Added before every name but the first that is written, so a member without a table row
    // leaves no stray separator.
    if (!names.empty()) names += Tr(TextDefine::ID_LABEL_FASHION_ITEM_TIP_UI_YUANFEN_SYMBOL);
    names += Format("<color=#{0}>{1}</color>", isReady ? "good" : "bad", form->BianShenName);
  }
  return names;
}

// "变身时长|+2秒" is a label and a value.
std::string WithoutBar(const std::string& effect) {
  std::string text = effect;
  std::erase(text, '|');
  return text;
}

// The part after the bar, here "+2秒". Without a bar, find returns npos, and npos + 1 wraps to 0,
// so the whole text is returned.
std::string ValueOf(const std::string& effect) { return effect.substr(effect.find('|') + 1); }

const char* FrameOfMember(ResDef::ColorQuality quality) {
  using enum ResDef::ColorQuality;
  switch (quality) {
    case COLOR_ZI: return "bs_bj_pzz";
    case COLOR_CHEN: return "bs_bj_hpz";
    case COLOR_GOLD: return "bs_bj_csk";
    default: return "bs_bj_hsk";
  }
}

std::string AdditionText(const BianShenBondLevelConfig& level) {
  // Addition is a fraction: 0.05 is passed on as 5. ShowLevel applies the same factor to the next
  // level's value, and the two must stay alike.
  return Tr(TextDefine::ID_LABEL_BIANSHEN_BOND_ATTR_PROMOTE, level.Addition * 100);
}

}  // namespace

// What one refresh knows about a bond. Before activation `now` is the row of level 1, and `next`
// is that same row; at the last level `next` is null. It holds references, so it must not be kept
// beyond the refresh.
struct BianShenBondItem::Levels {
  const BianShenBondBaseConfig& bond;
  const BianShenBondLevelConfig& now;
  const BianShenBondLevelConfig* next;
};

void BondItem::Refresh(uint32_t bianShenType) {
  const auto* form = Table<ResDef::BianShenBaseConfig>().Get(bianShenType);
  m_imgQualityIcon.show(form != nullptr);
  if (form == nullptr) return;
  // Owning the form is enough for colour here. Stars are not looked at, so a member can be in
  // colour while its name in the condition is red.
  const bool isActive = OwnForms().GetBianShenDataEntry(bianShenType) != nullptr;
  m_imgIcon.sprite(form->BondIcon);
  m_imgIcon.grey(!isActive);
  m_imgQualityIcon.sprite(FrameOfMember(form->Quality));
  m_imgQualityIcon.grey(!isActive);
}

void BianShenBondItem::RefreshUI(const BianShenBondBaseConfig& bond) {
  const int level = LevelOf(bond);
  // The row is dereferenced unchecked, which relies on RefreshCurrentChildPage having dropped the
  // bonds for which LevelRowOf is null.
  const Levels levels{bond, *LevelRowOf(bond), Table<BianShenBondLevelConfig>().Find(bond.BondID, level + 1)};
  m_textName.text(bond.BianShenBondName);
  m_textLevel.text(Tr(TextDefine::ID_LABEL_COMM_LV_EN, level));
  m_members.fill(*this, m_tfBondContent, BianShenConfigMgr::MembersOf(bond), &BondItem::Refresh);
  level > 0 ? ShowLevel(levels) : ShowOffer(levels);
  // Exactly one of three states shows: at level 0 the activation button, at a level with a next
  // row the level-up button and its cost, at the last level the maximum mark.
  m_btnActive.show(level == 0);
  m_btnLevelUp.show(level > 0 && levels.next);
  m_goNeed.show(level > 0 && levels.next);
  m_imgMaxLevel.show(level > 0 && !levels.next);
}

void BianShenBondItem::ShowOffer(const Levels& levels) {
  m_textActiveCondition.text(Tr(TextDefine::ID_LABEL_BIANSHEN_BOND_ACTIVATE_CONDITION));
  m_textActiveEffect.text(Tr(TextDefine::ID_LABEL_BIANSHEN_BOND_ACTIVATE_EFFECTION));
  m_textActiveAddition.text(Tr(TextDefine::ID_LABEL_BIANSHEN_BOND_ACTIVATE_ADDTITION));
  // Activation asks for no stars, hence the 0.
  m_textCondition.text(Tr(TextDefine::ID_LABEL_BIANSHEN_BOND_MEANWHILE_ACTIVATE, MemberNames(levels.bond, 0)));
  m_richTextEffect.text(WithoutBar(levels.now.EffectDesc));
  m_richTextAddition.text(AdditionText(levels.now));
  const bool isPossible = OwnForms().CheckActivateOrLevelUp(levels.bond);
  m_btnActive.grey(!isPossible);
  m_goRedActive.show(isPossible);
  // The id is copied into the handler, because `levels` is gone by the time of a click.
  m_btnActive.click([id = levels.bond.BondID] { Ask(net::CSBianShenBondActivateReq{id}); });
}

void BianShenBondItem::ShowLevel(const Levels& levels) {
  const auto& [bond, now, next] = levels;
  m_textActiveCondition.text(Tr(TextDefine::ID_LABEL_BIANSHEN_BOND_LEVEL_UP_CONDITION));
  m_textActiveEffect.text(Tr(TextDefine::ID_LABEL_BIANSHEN_BOND_CURR_EFFECTION));
  m_textActiveAddition.text(Tr(TextDefine::ID_LABEL_BIANSHEN_BOND_CURR_ADDTITION));
  // The last level has no step to pay for, so the cost and the level-up button, which RefreshUI
  // hides, are not filled.
  if (next == nullptr) {
    m_textCondition.text(Tr(TextDefine::ID_LABEL_BIANSHEN_BOND_MAX_LEVEL));
    m_richTextEffect.text(WithoutBar(now.EffectDesc));
    m_richTextAddition.text(AdditionText(now));
    return;
  }
  // The row of a level holds the stars and the item needed to leave it: at level 2, row 2 gives
  // the price of level 3. That is why `now` is used here and for the button, while `next` supplies
  // only the values in brackets.
  m_textCondition.text(
      Tr(TextDefine::ID_LABEL_BIANSHEN_BOND_MEANWHILE_UP_START_LV, MemberNames(bond, now.StarLv), now.StarLv));
  // Only the value of the next effect is added, so that its label does not appear twice.
  m_richTextEffect.text(WithoutBar(now.EffectDesc) + NextInBrackets(ValueOf(next->EffectDesc)));
  m_richTextAddition.text(AdditionText(now) + NextInBrackets(GeneralText(next->Addition * 100)));
  RefreshLvBtn(now);
}

void BianShenBondItem::RefreshLvBtn(const BianShenBondLevelConfig& level) {
  const uint32_t itemId = level.NeedItemID;
  const uint32_t held = ActorHelper::GetItemNum(itemId);
  m_imgNeedIcon.sprite(BootyHelper::GetBaseShowData(itemId, 0, ResDef::BootyItemType::BOOTY_ITEM_TYPE_GOODS).Icon);
  ShowCost(m_textNeedNum, held, level.NeedItemCnt);
  // The handler keeps the number held at this refresh; a later change shows only after the next
  // one.
  m_btnNeed.click([=] { EquipItem::SimpleClickFunc(itemId, {.activeCloseBtn = true}, 0, held); });
  // Only the level row is passed in, so the bond is looked up by its id. It is found because the
  // page's rows come from that same table.
  const bool isPossible = OwnForms().CheckActivateOrLevelUp(*Table<BianShenBondBaseConfig>().Find(level.BondID));
  m_btnLevelUp.grey(!isPossible);
  m_goRedLevelUp.show(isPossible);
  m_btnLevelUp.click([id = level.BondID] { Ask(net::CSBianShenBondUpLevelReq{id}); });
}

void BianShenBondPageUI::RefreshCurrentChildPage() {
  // A copy is made because the table itself must keep the bonds that are filtered out here.
  std::vector<BianShenBondBaseConfig> bonds(Table<BianShenBondBaseConfig>().begin(),
                                            Table<BianShenBondBaseConfig>().end());
  // Drops a bond that is not activated and has no first level, and also one whose present level
  // has no row.
  std::erase_if(bonds, [](const BianShenBondBaseConfig& bond) { return LevelRowOf(bond) == nullptr; });
  m_rows.fill(*this, m_scrollViewItem.content(), bonds, &BianShenBondItem::RefreshUI);
}

}  // namespace TzGame
