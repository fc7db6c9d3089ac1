/*
 * Draws the page from the current role's data and redraws it as a whole through Fill whenever the
 * arts, the slots, the equipment, the level or the gold change. Choosing a tab or centring the
 * page first forgets the kept order, so the next Fill sorts anew; other refills keep the rows in
 * place. Fill passes the chosen type on to the tabs, banners, rows and totals, while the two slots
 * are drawn the same on every tab.
 */
#include "GameLogic/cultivation/wuxue/WuXuePage.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/attributes/AttrHelper.h"
#include "GameLogic/cultivation/wuxue/PlayerWuXueData.h"
#include "GameLogic/cultivation/wuxue/WuXueConfigMgr.h"
#include "GameLogic/events/IActorLogicEvent.h"
#include "GameLogic/events/IBattleUI.h"
#include "GameLogic/events/IWuXueUI.h"
#include "GameLogic/role/ActorAttrImpactMgr.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/role/FuncOpenMgr.h"
#include "GameProto/ResDef/WuXueBaseConfig.h"
#include "GameProto/Table.h"
#include "GameProto/texts/CultivationTexts.h"

namespace TzGame {

using ResDef::WuXueConfigType;

namespace {

constexpr WuXueConfigType kTabOrder[] = {WuXueConfigType::GongFa, WuXueConfigType::JueXue, WuXueConfigType::ZhaoShi,
                                         WuXueConfigType::DianCang};

const char* TabIconOf(WuXueConfigType type) {
  switch (type) {
    case WuXueConfigType::JueXue: return "fs_icon_arrow_zhenjing";
    case WuXueConfigType::ZhaoShi: return "fs_icon_arrow_fajue";
    case WuXueConfigType::DianCang: return "fs_icon_arrow_tianshu";
    default: return "fs_icon_arrow_xinfa";
  }
}

// Only DianCang depends on a function being open. With ShowTip::No this can be asked on every
// redraw without bothering the player.
bool IsTabOpen(WuXueConfigType type, ShowTip showTip) {
  return type != WuXueConfigType::DianCang ||
         FuncOpenMgr::Instance().CheckFuncOpen(ResDef::FuncType::FUNC_TYPE_DIANCANG, showTip);
}

}  // namespace

void WuXueTapItem::ShowTap(WuXueConfigType type, bool isChosen) {
  const Color color = Color::FromRgb(isChosen ? 0x87440e : 0x89b1ac);
  m_goChoose.show(isChosen);
  m_imgTap.sprite(TabIconOf(type));
  m_imgTap.color(color);
  m_textTap.text(PlayerWuXueData::GetWuXueTapName(type));
  m_textTap.color(color);
  // A tab that is still shut gets no red dot, even if something in it could be raised.
  m_goRed.show(IsTabOpen(type, ShowTip::No) && CurrentRole()->WuXueData().CheckCanOperateByWuXueType(type));
}

void WuXueSelectEquipItem::Init(net::WuXueInstallPos pos) {
  const WuXueInfo* move = CurrentRole()->WuXueData().GetCurEquipZhaoShiWuXueInfo(pos);
  // Set before the early return below, so that an empty slot also opens the window for choosing a
  // move.
  click([pos] { IWuXueUI::ShowWuXueZhaoShiUseUI(pos); });
  m_goEmpty.show(move == nullptr);
  m_goMove.show(move != nullptr);
  if (move == nullptr) return;
  m_itemIcon->Init(*move);
  m_textName.text(move->Base().Name);
  m_itemForceCost.m_textForceCost.text(WuXueConfigMgr::CostMpOf(move->LevelRow()));
}

void WuXuePage::OnCreate() {
  for (const auto* banner : {&m_itemGongFaBanner, &m_itemJueXueBanner, &m_itemZhaoShiBanner}) {
    banner->m_btnTip.click([] { IBattleUI::ShowRuleUI(Tr(TextDefine::ID_LABEL_HELP_WUXUE_COMMON_CONTENT)); });
  }
  m_itemDianCangBanner.m_btnTip.click([] { IBattleUI::ShowRuleUI(Tr(TextDefine::ID_LABEL_WUXUE_DIANCANGTIP)); });
  // The first tab is shown without passing through Choose, so its level-up mark is cleared here.
  if (CurrentRole()) CurrentRole()->WuXueData().SetCheckLevelUpRed(m_type, false);
  live([this] { Fill(); }, IWuXueUI::UpdateWuXueData, IWuXueUI::InstallZhaoShiSuccess,
       IActorLogicEvent::OnMainPlayerEquipChange, IActorLogicEvent::OnMainPlayerLevelChange,
       IActorLogicEvent::OnMainPlayerGoldChange);
}

// Sorts the arts anew. From then on they keep their places, so that repeated taps raise the same one.
void WuXuePage::OnCenterOn(bool isSelf) {
  if (!isSelf) return;
  m_order.Forget();
  Fill();
}

void WuXuePage::Choose(WuXueConfigType type) {
  // A shut tab leaves everything as it was: the tip is shown, and the chosen type and the order
  // stay.
  if (!IsTabOpen(type, ShowTip::Yes)) return;
  m_type = type;
  CurrentRole()->WuXueData().SetCheckLevelUpRed(type, false);
  m_order.Forget();
  Fill();
  m_scrollViewItem.toStart();
}

void WuXuePage::Fill() {
  if (!CurrentRole()) return;
  using enum ResDef::WuXueConfigType;
  m_tabs.fill(*this, m_hlayTap, kTabOrder, [this](WuXueTapItem& tab, WuXueConfigType type) {
    tab.ShowTap(type, type == m_type);
    tab.click([this, type] { Choose(type); });
  });
  m_itemGongFaBanner.show(m_type == GongFa);
  m_itemJueXueBanner.show(m_type == JueXue);
  m_itemZhaoShiBanner.show(m_type == ZhaoShi);
  m_itemDianCangBanner.show(m_type == DianCang);
  FillArts();
  m_itemLeftSlot->Init(net::WuXueInstallPos::WUXUE_INSTALL_POS_LEFT);
  m_itemRightSlot->Init(net::WuXueInstallPos::WUXUE_INSTALL_POS_RIGHT);
}

void WuXuePage::FillArts() {
  using enum ResDef::WuXueConfigType;
  const PlayerWuXueData& data = CurrentRole()->WuXueData();
  PlayerWuXueData::List arts = data.GetWuXueInfosByWuXueType(m_type, Unlearnt::Include);
  data.SortWuXueList(arts, m_type);
  // Has to follow the sort, which would otherwise undo the kept places. DianCang takes the sorted
  // order on every fill.
  if (m_type != DianCang) m_order.Keep(arts, &WuXueInfo::WuXueID);
  // Both kinds of row share m_rectContent. The kind that is not in use is filled from this empty
  // list, so that its rows from the last tab do not stay behind.
  const PlayerWuXueData::List none;
  m_rows.fill(*this, m_rectContent, m_type == DianCang ? none : arts, [this](WuXueItem& row, const WuXueInfo* art) {
    row.RefreshData(art);
    // A raised art may have changed its place meanwhile.
    const uint32_t levelBefore = std::exchange(m_shownLevels[art->WuXueID()], art->WuXueLevel());
    // An art seen for the first time has 0 in the map, so neither opening the page nor going from
    // 0 to 1 plays the effect, while 1 to 2 does. The exchange has already stored the new level,
    // so the next refill does not play it again.
    if (levelBefore != 0 && art->WuXueLevel() > levelBefore) row.PlayLevelUpEffect();
  });
  m_dianCangRows.fill(*this, m_rectContent, m_type == DianCang ? arts : none, &DianCangItem::RefreshData);
  m_goNoWuxue.show(arts.empty());
  ShowPlacesBehind(m_type == DianCang ? 0 : arts.size());
  m_textMenPaiTips.show(m_type != ZhaoShi);
  m_textNoSuiPian.show(m_type == ZhaoShi);

  m_goGongFa.show(m_type == GongFa && !arts.empty());
  ShowGongFaTotalAttr();
  m_goZhaoShi.show(m_type == ZhaoShi && !arts.empty());
}

// Draws the places behind a list that is short enough not to scroll, plus one with a hint if the
// table has more arts of this type than are listed. With 2 arts of 5 there are 3 places and the
// third has the hint; with 2 of 2 there are 2 and no hint. Zero arts, which FillArts also passes
// for DianCang, or more than 3 hide them.
void WuXuePage::ShowPlacesBehind(size_t artCount) {
  constexpr size_t kMostWithoutScrolling = 3;
  m_goPlaces.show(artCount > 0 && artCount <= kMostWithoutScrolling);
  const bool areThereMore =
      artCount < Table<ResDef::WuXueBaseConfig>().Where(&ResDef::WuXueBaseConfig::WuXueType, m_type).size();
  m_places.resize(*this, m_vlayPlaces, static_cast<int>(artCount) + areThereMore);
  // The index equals artCount only in the additional place, so without one no hint is shown.
  for (size_t i = 0; i < m_places.size(); ++i) m_places[i].m_goHint.show(i == artCount);
}

void WuXuePage::ShowGongFaTotalAttr() {
  const ActorAttrImpactMgr sum = CurrentRole()->WuXueData().GetAllGongFaAttrs();
  const auto showTotal = [](EquipProperty& line, const ActorAttrImpactData& total) {
    // A total without display info still gets its line, with the default name and value.
    const AttrDisplayInfo shown = AttrHelper::GetAttrDisplayInfo(static_cast<int>(total.m_dataType),
                                                                 static_cast<uint8_t>(total.m_addType), total.m_value)
                                      .value_or(AttrDisplayInfo());
    line.ShowProperty(Tr(TextDefine::ID_LABEL_WUXUE_XINFAATTRTIP, shown.attrName, shown.strVal));
  };
  m_totals.fill(*this, m_gridGongFaPro, sum.listEffect(), showTotal, m_textGongFaPro);
  m_textNoGongFa.show(m_totals.empty());
}

}  // namespace TzGame
