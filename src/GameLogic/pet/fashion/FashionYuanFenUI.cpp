/*
 * Shows the bonds between costumes and lets the player raise one that is within reach. A refresh
 * sorts the ids, hands each to a row, and the row hands each costume it demands to a cell. Levels
 * and stars come from the current role's costume data and the wording from the table, so a role
 * must be logged in. A tap on the button only sends a request; the rows change when an update
 * event runs the refresh again.
 */
#include "GameLogic/pet/fashion/FashionYuanFenUI.h"

#include <tuple>

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/attributes/AttrHelper.h"
#include "GameLogic/config/ItemConfigMgr.h"
#include "GameLogic/events/IFashionUI.h"
#include "GameLogic/pet/fashion/FashionNetMgr.h"
#include "GameLogic/pet/fashion/PlayerFashionData.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameProto/texts/PetTexts.h"

namespace TzGame {
namespace {

// Types 2 and 3 wrap the gain in a sentence of their own, while a bond of another type shows the
// bare gain.
std::string WhatItGives(const ResDef::FashionYuanfenConfig& bond) {
  constexpr int kAddsToDemanded = 2;
  constexpr int kAddsToEach = 3;
  const std::string text = AttrHelper::GainText(bond.ImpactData);
  if (bond.ImpactType == kAddsToEach) return Tr(TextDefine::ID_LABEL_FASHION_YUANFEN_TYPE3_ATTR_TIP, text);
  return bond.ImpactType == kAddsToDemanded ? Tr(TextDefine::ID_LABEL_FASHION_YUANFEN_TYPE2_ATTR_TIP, text) : text;
}

void ShowLine(const TextHandle& line, TextId form, const ResDef::FashionYuanfenConfig* bond) {
  line.show(bond != nullptr);
  if (bond != nullptr) line.text(Tr(form, WhatItGives(*bond)));
}

}  // namespace

// One that is not owned shows how to get it.
void FashionYuanFenUIItemEquipItem::UpdateIcon(const ResDef::FashionYuanfenDemandInfo& demand) {
  const FashionInfo* fashion = CurrentRole()->FashionData().GetFashionInfoByFashionId(demand.FashionID);
  Show(fashion != nullptr);
  // A demand for a costume without a record hides the cell, and nothing below may run, since it
  // all reads the record.
  if (fashion == nullptr) return;
  m_itemEquip->RefreshDataByFashionInfo(fashion);
  m_textFashionName.text(fashion->FashionConfig().Name);
  m_goStar.show(fashion->IsActive());
  m_goNoActive.show(!fashion->IsActive());
  // The number shown is the demanded star, not the one reached: with 3 demanded, a costume at 2
  // shows the "not enough" text with 3, and one at 4 shows a plain 3.
  const bool hasStar = fashion->FashionStar() >= demand.FashionLevel;
  m_textStarNum.text(hasStar ? ToText(demand.FashionLevel)
                             : Tr(TextDefine::ID_LABEL_FASHION_YUANFEN_UNENOUGH_STAR_TIP, demand.FashionLevel));
  // Id and state are copied, so the handler does not depend on the record or on the demand, which
  // lives in a list local to InitItem.
  click([id = fashion->FashionID(), isActive = fashion->IsActive()] {
    if (isActive) return IFashionUI::ShowFashionUpStarUI(id);
    IFashionUI::ShowFashionItemTipsUI(ItemConfigMgr::Instance().GetFashionItemID(id), 1);
  });
}

void FashionYuanFenUIItem::InitItem(uint32_t yuanFenId) {
  const PlayerFashionData& fashions = CurrentRole()->FashionData();
  const int level = fashions.GetFashionYuanFenLv(yuanFenId);
  // A bond at level 2 reads rows 2 and 3. At the highest level there is no next row, and the name
  // and demands then come from the current one.
  const auto* now = Table<ResDef::FashionYuanfenConfig>().Find(yuanFenId, level);
  const auto* next = Table<ResDef::FashionYuanfenConfig>().Find(yuanFenId, level + 1);
  const auto* shown = next != nullptr ? next : now;
  if (shown == nullptr) return;
  m_textName.text(shown->Name);
  ShowLine(m_textAttr, TextDefine::ID_LABEL_FASHION_YUANFEN_CUR_ATTR_TIP, now);
  ShowLine(m_textNextAttr, TextDefine::ID_LABEL_FASHION_YUANFEN_NEXT_ATTR_TIP, next);

  std::vector<ResDef::FashionYuanfenDemandInfo> demands(shown->UpNeedDemand.begin(), shown->UpNeedDemand.end());
  // Id 0 marks an unused slot of the row, which would otherwise take up a cell.
  std::erase_if(demands, [](const auto& demand) { return demand.FashionID == 0; });
  m_itemList.fill(*this, m_tfFashionNode, demands, &FashionYuanFenUIItemEquipItem::UpdateIcon);

  // Reachable implies that a next row exists, as the check looks up the same level + 1. So just
  // one of the three is visible: the tip for the highest level, the button, or its disabled form.
  const bool isReachable = fashions.CheckYuanFenElemRed(yuanFenId);
  const std::string action = Tr(now != nullptr ? TextDefine::ID_LABEL_FASHION_YUANFEN_BTN_NAME_UPLV
                                               : TextDefine::ID_LABEL_FASHION_YUANFEN_BTN_NAME_ACTIVE);
  m_goMaxTip.show(next == nullptr);
  m_btnActive.show(isReachable);
  m_btnActive.click([yuanFenId] { FashionNetMgr::Instance().ReqFashionYuanFenUpLv(yuanFenId); });
  m_textActive.text(action);
  m_goDontActive.show(next != nullptr && !isReachable);
  m_textDontActive.text(action);
}

void FashionYuanFenUI::OnCreate() {
  m_btnClose.click([this] { Close(); });
  // Costume updates count as well as bond updates, because a new costume or star can put a bond
  // within reach.
  live([this] { Fill(); }, IFashionUI::UpdateFashionData, IFashionUI::UpdateFashionYuanFenData);
}

void FashionYuanFenUI::Fill() {
  auto ids = ItemConfigMgr::Instance().GetYuanFenIDList();
  if (!ids) return;
  const PlayerFashionData& fashions = CurrentRole()->FashionData();
  // False sorts before true, so reachable bonds come first and ids ascend within each group: of 3
  // and 7 with only 7 reachable, the order is 7, 3.
  std::ranges::sort(*ids, {}, [&](uint32_t id) { return std::tuple(!fashions.CheckYuanFenElemRed(id), id); });
  m_rows.fill(*this, m_scrollYuanFen, *ids, &FashionYuanFenUIItem::InitItem);
  m_textYuanFenCnt.number(static_cast<int64_t>(fashions.GetFashionYuanFenDicCnt()));
  m_textFightVal.number(fashions.GetYuanFenFightVal());
}

}  // namespace TzGame
