/*
 * Lists the packs of one family and fills the rows again when its packs, the shop data or the
 * running activities change. Show must set m_family first, since Fill reads it.
 */
#include "GameLogic/welfare/ownpacks/OwnPacksUI.h"

#include "GameLogic/common/activity/Banner.h"
#include "GameLogic/events/ICommUI.h"
#include "GameLogic/events/IShopLogicEvent.h"

namespace TzGame {

void OwnPacksUI::Show(const OwnPackFamily& family) {
  m_family = &family;
  ShowCurrencies();
  m_itemBanner->CountDown(family.activity);
  live([this] { Fill(); }, family.changed, IShopLogicEvent::OnShopDataChange, ICommUI::OnRunningActivitiesChg);
  // Marked before the event goes out, so that its listeners already find the packs seen.
  family.Data().MarkSeen();
  family.changed();
}

void OwnPacksUI::Fill() {
  const std::vector<OwnPack>& packs = m_family->Data().Packs();
  m_itemEmpty.show(packs.empty());
  m_rows.fill(*this, m_tfRows, packs, [this](OwnPackRow& row, const OwnPack& pack) { row.Fill(*m_family, pack); });
}

}  // namespace TzGame
