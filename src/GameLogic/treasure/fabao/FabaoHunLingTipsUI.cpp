/*
 * Shows one spirit's details and offers to raise it or let it devour others. The window keeps just
 * the spirit's gid and looks the entry up again on each Fill, so it follows changes from the
 * server without holding a pointer to old data. Open sets the gid and draws; later redraws come
 * from the spirit, treasure and currency events, the last because the crystals held decide whether
 * the raise button is grey.
 */
#include "GameLogic/treasure/fabao/FabaoHunLingTipsUI.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/growth/CostBlock.h"
#include "GameLogic/common/items/EquipItem.h"
#include "GameLogic/common/items/ItemTipsPanel.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/config/ItemConfigDataMgr.h"
#include "GameLogic/events/IActorLogicEvent.h"
#include "GameLogic/events/IFaBaoUI.h"
#include "GameLogic/net/Ask.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/treasure/fabao/FaBaoData.h"
#include "GameLogic/treasure/fabao/FaBaoHunLing.h"
#include "GameLogic/treasure/fabao/FaBaoHunLingCompoundUI.h"
#include "GameLogic/ui/UISys.h"
#include "GameProto/net/FaBaoMessages.h"
#include "GameProto/rules/FaBaoSpirits.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/TreasureTexts.h"

namespace TzGame {
void FabaoHunLingTipsUI::Open(uint32_t gid) {
  auto* tips = UISys::Mgr().ShowWindow<FabaoHunLingTipsUI>();
  if (tips == nullptr) return;
  // Fill finds the spirit by m_gid, so the gid has to be set first; until then it is 0.
  tips->m_gid = gid;
  tips->Fill();
}

void FabaoHunLingTipsUI::OnCreate() {
  m_btnClose.click([this] { Close(); });
  // The handlers capture the window and read m_gid at the click, so they act on the spirit shown
  // then, though they are wired before the gid is known.
  m_btnLvUp.click([this] { Ask(net::CSFaBaoSpiritUpLvReq{m_gid}); });
  m_btnDevour.click([this] { FaBaoHunLingCompoundUI::Open(m_gid); });
  live([this] { Fill(); }, IFaBaoUI::UpdateFaBaoHunLingData, IFaBaoUI::UpdateFaBaoData,
       IActorLogicEvent::OnMainPlayerCurrencyChange);
}

void FabaoHunLingTipsUI::Fill() {
  const net::CSFaBaoSpiritEntry* spirit = FaBaoHunLing::Find(m_gid);
  // A spirit that has gone, for instance swallowed by another, leaves the last drawing in place.
  if (spirit == nullptr) return;
  const BootyBaseShowData look = FaBaoHunLing::LookOf(*spirit);
  FaBaoHunLing::Show(m_itemPanel.m_itemEquipTemp.m_itemEquip.as<EquipItem>(), *spirit);
  FillBonuses(*spirit);
  FillCost(*spirit);
  const ItemConfigData* item = ItemConfigDataMgr::Instance().GetItemConfig(look.ItemId);
  const std::string kind = UICommonCfg::GetGoodTypeName(ResDef::GoodsTypeDefine::GOODS_TYPE_RES);
  m_itemPanel.as<ItemTipsPanel>().Draw(
      {.name = look.ItemName,
       .quality = look.Quality,
       .facts = {Tr(TextDefine::ID_LABEL_EQUIP_PRO_TYPE, kind),
                 Tr(TextDefine::ID_LABEL_EQUIP_PRO_QUALITY, UICommonCfg::GetEquipQualityName(look.Quality)),
                 LevelRequirementText(item ? item->WearMinLv() : 1)},
       .baseAttrs = EquipProTipItemParam::OfLevel(ResDef::FaBaoSpirits::AttributesOf(*spirit, spirit->Level),
                                                  ResDef::FaBaoSpirits::AttributesOf(*spirit, spirit->Level + 1)),
       .description = look.Des});
  m_itemPanel.m_goCount.show(true);
  m_itemPanel.m_textGoodNum.text(Tr(TextDefine::ID_LABEL_FABAO_HUNLING_ZIZHI, spirit->Quilification));
}

// An exclusive one counts only on its own treasure.
void FabaoHunLingTipsUI::FillBonuses(const net::CSFaBaoSpiritEntry& spirit) {
  const net::CSFaBaoEntry* faBao = CurrentRole()->FaBaoData().GetFaBaoOfHunLing(spirit.GID);
  const auto fillLine = [faBao](EquipProSuitItem& line, int32_t attrId) {
    const auto* row = Table<ResDef::FaBaoSpiritAttrConfig>().Get(attrId);
    // An unknown attribute still takes up its line, blank and inactive, so the number of lines
    // matches the list.
    if (row == nullptr) return line.Init("", /*isActive=*/false);
    // Type 0 in the row means any treasure. A row with type 3 counts on treasure 3 and is drawn
    // inactive on treasure 5; if no treasure is found for the spirit, no line counts.
    const bool counts = faBao && (row->FaBaoType == 0 || row->FaBaoType == faBao->FaBaoType);
    line.Init(FaBaoHunLing::BonusText(row->AttrDesc, row->AttrList[0]), counts);
  };
  // The container is hidden for an empty list, so no bare heading stays behind.
  m_goEchoes.show(!spirit.EchoAttrList.empty());
  m_echoes.fill(*this, m_goEchoes, spirit.EchoAttrList, fillLine);
  m_goExclusives.show(!spirit.ExclusiveAttrList.empty());
  m_exclusives.fill(*this, m_goExclusives, spirit.ExclusiveAttrList, fillLine);
}

void FabaoHunLingTipsUI::FillCost(const net::CSFaBaoSpiritEntry& spirit) {
  const Table<ResDef::FaBaoSpiritLevelConfig> levels;
  const auto* level = levels.Get(spirit.Level);
  // The top level isn't a constant: it is reached when the table has no row for the level above,
  // so adding rows raises it.
  const bool isAtTop = levels.Find(spirit.Level + 1) == nullptr;
  const uint32_t crystals = CurrentRole() ? CurrentRole()->HunLingJieJing() : 0;
  // The order of the conditions matters, since the price is read only once level is known to
  // exist. With 100 crystals and a price of 120 the button is grey.
  m_btnLvUp.grey(isAtTop || level == nullptr || std::cmp_less(crystals, level->NeedMoneyCnt));
  // A missing row for the current level is shown like the top level, which also keeps the
  // dereference below from meeting null.
  if (isAtTop || level == nullptr) return m_itemCost->FillNote(Tr(TextDefine::ID_LABEL_STRONGTHEN_MAX_LEVEL));
  m_itemCost->Fill(Cost::Of(*level));
}

}  // namespace TzGame
