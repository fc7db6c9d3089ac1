/*
 * Lists the loose spirits for one treasure and asks the server to attach the one that is picked.
 * Open shows the window first, then stores the treasure's type and fills the list; later changes
 * of the spirits fill it again. Picking changes no data here: the request's callback raises the
 * event for closing, and new lists come with the server's pushes.
 */
#include "GameLogic/treasure/fabao/FaBaoFuHunChooseUI.h"

#include "GameLogic/common/EmptyState.h"
#include "GameLogic/common/attributes/AttrHelper.h"
#include "GameLogic/common/growth/FurnacePicks.h"
#include "GameLogic/common/items/EquipItem.h"
#include "GameLogic/events/IFaBaoUI.h"
#include "GameLogic/net/Ask.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/treasure/fabao/FaBaoData.h"
#include "GameLogic/treasure/fabao/FaBaoHunLing.h"
#include "GameLogic/treasure/fabao/FabaoHunLingTipsUI.h"
#include "GameLogic/ui/UISys.h"
#include "GameProto/ResDef/FaBaoSpiritAttrConfig.h"
#include "GameProto/Table.h"
#include "GameProto/net/FaBaoMessages.h"

namespace TzGame {

void FaBaoFuHunChooseItem::Fill(const net::CSFaBaoSpiritEntry& spirit) {
  FaBaoHunLing::Show(m_itemEquip.as<EquipItem>(), spirit);
  m_textName.text(FaBaoHunLing::LookOf(spirit).ItemName);
  std::string echoes;
  for (const int32_t attrId : spirit.EchoAttrList) {
    const auto* echo = Table<ResDef::FaBaoSpiritAttrConfig>().Get(attrId);
    if (echo == nullptr) continue;
    // The separator is added only once there is text, so an echo skipped for lack of a row leaves
    // no stray one.
    if (!echoes.empty()) echoes += AttrHelper::kBetweenGains;
    // The row has space for a summary only, so it names the first bonus of each echo.
    echoes += FaBaoHunLing::BonusText(echo->AttrDesc, echo->AttrList[0]);
  }
  m_textAttr.text(FaBaoHunLing::AptitudeText(spirit) + "\n" + echoes);
}

void FaBaoFuHunChooseUI::Open(uint32_t faBaoType) {
  auto* window = UISys::Mgr().ShowWindow<FaBaoFuHunChooseUI>();
  if (window == nullptr) return;
  window->m_faBaoType = faBaoType;
  window->Fill();
}

void FaBaoFuHunChooseUI::OnCreate() {
  m_btnClose.click([this] { Close(); });
  live([this] { Fill(); }, IFaBaoUI::UpdateFaBaoHunLingData);
}

void FaBaoFuHunChooseUI::Fill() {
  if (!CurrentRole()) return;
  const auto& spirits = CurrentRole()->FaBaoData().GetFaBaoHunLingBagData();
  // The window also opens for a treasure that is not active; its add buttons are then grey.
  const bool isActive = CurrentRole()->FaBaoData().GetFaBaoDataEntry(m_faBaoType) != nullptr;
  m_itemEmpty->ShowIf(spirits.empty());
  m_spirits.fill(*this, m_scrollViewCondItem, spirits,
                 [this, isActive](FaBaoFuHunChooseItem& row, const net::CSFaBaoSpiritEntry& spirit) {
                   row.Fill(spirit);
                   // The callbacks keep the GID and not the entry, because the next push may
                   // replace the bag's entries while the row is still on screen.
                   const uint32_t gid = spirit.GID;
                   BindPick(row,
                            {.tap = [this, gid] { Attach(gid); }, .hold = [gid] { FabaoHunLingTipsUI::Open(gid); }});
                   row.m_btnAdd.grey(!isActive);
                   row.m_btnAdd.click([this, gid] { Attach(gid); });
                 });
}

void FaBaoFuHunChooseUI::Attach(uint32_t gid) {
  Ask(net::CSFaBaoSpiritWearReq{static_cast<int32_t>(m_faBaoType), gid}, [] { IFaBaoUI::CloseFaBaoFuHunChooseUI(); });
}

}  // namespace TzGame
