/*
 * Turns a bead into what item cells show. Its type and quality lead to a goods item that gives the
 * look, while level and lock come from the bead itself.
 */
#include "GameLogic/treasure/lingqi/LingZhuCells.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/treasure/lingqi/LingQiConfigMgr.h"
#include "GameProto/ResDef/LingZhuTypeConfig.h"
#include "GameProto/texts/CommonTexts.h"

namespace TzGame {

BootyBaseShowData LookOfLingZhu(const net::CSLingZhuEntry& bead) {
  const auto* type = LingQiConfigMgr::Instance().GetLingZhuTypeConfig(bead.LingZhuType, bead.Quality);
  // A type and quality without a row ask for the look of item 0.
  return BootyHelper::GetBaseShowData(type ? type->ItemID : 0, 1, ResDef::BootyItemType::BOOTY_ITEM_TYPE_GOODS);
}

std::string LevelTextOf(const net::CSLingZhuEntry& bead) { return Tr(TextDefine::ID_LABEL_COMM_LV_EN, bead.Level); }

void ShowLingZhu(EquipItem& cell, const net::CSLingZhuEntry& bead) {
  cell.RefreshData(LookOfLingZhu(bead), 1);
  // The number on the cell is the bead's level, not a count.
  cell.SetTextNumString(LevelTextOf(bead));
  cell.SetLockState(bead.IsLock != 0);
}

void LingZhuAttrRow::Fill(const AttrStep& step) {
  m_imgIcon.sprite(step.icon);
  m_textName.text(step.name);
  m_textVal.text(step.now);
  // An empty next value means there is no step to show, so the arrow and the raised value go
  // together.
  m_goArrow.show(!step.next.empty());
  m_textUp.show(!step.next.empty());
  m_textUp.text(step.next);
}

}  // namespace TzGame
