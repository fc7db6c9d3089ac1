/*
 * Lists the bag's talents that fit one position and wears the one that is clicked. Init stores the
 * position before it calls Fill, since both the filter and the click read it. Every
 * UpdateTianFuData event then runs Fill again on a new list from the data manager.
 */
#include "GameLogic/treasure/tianfu/TianFuSelectEquipUI.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/EmptyState.h"
#include "GameLogic/events/ITianFuUI.h"
#include "GameLogic/treasure/tianfu/TianFuDataMgr.h"
#include "GameLogic/treasure/tianfu/TianFuRequests.h"
#include "GameProto/net/TianFuPos.h"
#include "GameProto/texts/TreasureTexts.h"

namespace TzGame {

void TianFuSelectEquipUI::OnCreate() {
  m_btnClose.click([this] { Close(); });
  AddUIEvent(ITianFuUI::UpdateTianFuData, [this] { Fill(); });
}

void TianFuSelectEquipUI::Init(uint32_t pos) {
  m_curPos = pos;
  const bool isForQiHun = pos == net::TianFuPos::kQiHun;
  m_textTitleName.text(Tr(isForQiHun ? TextDefine::ID_LABEL_TIANFU_SELECT_UI_TITLE_QIHUN
                                     : TextDefine::ID_LABEL_TIANFU_SELECT_UI_TITLE_QIYUAN));
  m_textLimit.show(!isForQiHun);
  Fill();
}

void TianFuSelectEquipUI::Fill() {
  std::vector<TianFuInfo> items = TianFuDataMgr::Instance().GetAllBagInfos();
  // An item stays only if it and the position are both QiHun or both not, and IsMaxEquipNum
  // doesn't hold for it.
  std::erase_if(items, [this](const TianFuInfo& item) {
    return item.IsQiHun() != (m_curPos == net::TianFuPos::kQiHun) || TianFuDataMgr::Instance().IsMaxEquipNum(item);
  });
  m_itemEmpty->ShowIf(items.empty());
  m_items.fill(*this, m_scrollView, items, [this](TianFuBagItem& cell, const TianFuInfo& item) {
    cell.Init(item);
    // Copies the item, because the list is local to this call and the click comes later.
    cell.click([this, item] {
      WearTianFu(item, m_curPos);
      Close();
    });
  });
}

}  // namespace TzGame
