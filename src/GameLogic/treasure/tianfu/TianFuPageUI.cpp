/*
 * Draws the worn talents and the bag, and sends the requests that level up or refine many items at
 * once. A change of the talents, of the role's level or of either zhenqi runs Fill, which draws
 * the page anew from TianFuDataMgr. Sending a request changes nothing here; the page waits for the
 * push. Whatever outlasts a call, such as a click or a confirmation, keeps GIDs or positions and
 * no pointers, because a push can move the items.
 */
#include "GameLogic/treasure/tianfu/TianFuPageUI.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/EmptyState.h"
#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/common/rewards/CommonChooseParam.h"
#include "GameLogic/equip/gear/EquipPropertyDetailUIType.h"
#include "GameLogic/events/IActorLogicEvent.h"
#include "GameLogic/events/ICommUI.h"
#include "GameLogic/events/ITianFuUI.h"
#include "GameLogic/net/Ask.h"
#include "GameLogic/treasure/tianfu/TianFuDataMgr.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/ResDef/TianFuOpenConfig.h"
#include "GameProto/net/LingChiMessages.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/TreasureTexts.h"

namespace TzGame {
namespace {

using ResDef::CurrencyType;

constexpr size_t kMostRefinedAtOnce = 64;

// QiHuns are only refined one by one.
void RefineQualities(const std::vector<int>& qualities) {
  net::CSQiYuanTiLianReq request;
  for (const int quality : qualities) {
    for (const TianFuInfo& item : TianFuDataMgr::Instance().GetAllBagInfos()) {
      // This leaves only the inner loop, but each further quality then stops at its first item, so
      // the limit holds for the whole request. Of 70 matching items, 6 stay in the bag.
      if (request.QiYuanGIDList.size() == kMostRefinedAtOnce) break;
      if (!item.IsQiHun() && static_cast<int>(item.QiYuanQuality()) == quality)
        request.QiYuanGIDList.push_back(item.TianFuGID());
    }
  }
  Ask(request);
}

// One request for each item carries all its planned levels, however many turns the plan took to
// reach them.
void SendPlan(const TianFuUpLvPlan& plan) {
  if (plan.qiHun) Ask(net::CSUpLevelQiHunReq{plan.qiHun->m_tianFuGID, plan.qiHun->m_upLvTimes});
  for (const UpLvNeedData& step : plan.qiYuans) Ask(net::CSQiYuanUpLevelReq{step.m_tianFuGID, step.m_upLvTimes});
}

std::string PriceLine(CurrencyType currency, uint32_t price) {
  return Format("\n{0}{1}", UICommonCfg::GetCurrencyIconName(currency, IconForm::RichTextTag), price);
}

}  // namespace

void TianFuItem::Refresh(uint32_t pos) {
  const bool isOpen = TianFuDataMgr::CheckOpen(pos);
  // A closed position is drawn as empty without looking for a worn item.
  const TianFuInfo* worn = isOpen ? TianFuDataMgr::Instance().GetEquipInfoByPos(pos) : nullptr;
  m_goOpen.show(isOpen);
  m_goLock.show(!isOpen);
  m_goHasEquip.show(worn != nullptr);
  m_goCanEquip.show(worn == nullptr);
  m_imgBg.sprite(UICommonCfg::GetTianFuQualityBgIcon(worn ? worn->QiYuanQuality() : ResDef::ColorQuality::COLOR_NONE));
  if (worn) {
    m_imgIcon.sprite(worn->Look().Icon);
    m_textCurLv.text(Tr(TextDefine::ID_LABEL_COMM_LV_EN, worn->Level()));
    m_imgCanUp.show(TianFuDataMgr::CheckCanUpLv(*worn));
  }
  const auto* row = Table<ResDef::TianFuOpenConfig>().Get(pos);
  if (row) m_textOpenLv.text(Tr(TextDefine::ID_LABEL_TIANFU_ITEM_LOCK_TIP, row->OpenLevel));
  click([this, pos] { OnClickItem(pos); });
}

// Looks at the state as it is when clicked, not when drawn. The worn item comes first, so its tips
// open even if the position counts as closed; only an open and empty position leads to the choice
// of an item.
void TianFuItem::OnClickItem(uint32_t pos) const {
  if (const TianFuInfo* worn = TianFuDataMgr::Instance().GetEquipInfoByPos(pos))
    return ITianFuUI::ShowTianFuTipsUI(worn->TianFuGID());
  if (!TianFuDataMgr::CheckOpen(pos)) {
    const auto* row = Table<ResDef::TianFuOpenConfig>().Get(pos);
    return Tip(TextDefine::ID_LABEL_TIANFU_LV_NOT_ENOUGH, row ? row->OpenLevel : 0);
  }
  ITianFuUI::ShowTianFuSelectEquipUI(pos);
}

void TianFuPageUI::OnCreate() {
  // The children have to stand in the order of the positions, since Fill takes the first child for
  // position 1, the second for position 2 and so on.
  for (SceneObject* position : m_tfPositions->Children()) m_positions.push_back(CreateWidget<TianFuItem>(position));
  m_btnTip.click([] { ICommUI::ShowPropertyDetailUI(EquipPropertyDetailUIType::tianfu); });
  m_btnAll.click([this] { AskToLevelUpAll(); });
  m_btnTiLian.click([this] { ChooseWhatToRefine(); });
  // Open positions and the marks for levelling up depend on the role's level and zhenqi, so a push
  // of talents alone would not keep them right.
  live([this] { Fill(); }, ITianFuUI::UpdateTianFuData, IActorLogicEvent::OnMainPlayerLevelChange,
       IActorLogicEvent::OnMainPlayerQiYuanZhenQiChange, IActorLogicEvent::OnMainPlayerQiHunZhenQiChange);
}

void TianFuPageUI::Fill() {
  const TianFuDataMgr& talents = TianFuDataMgr::Instance();
  for (size_t i = 0; i < m_positions.size(); ++i) m_positions[i]->Refresh(static_cast<uint32_t>(i + 1));
  m_itemPower.m_textFight.number(talents.GetEquipFight());
  m_itemEmpty->ShowIf(talents.GetAllBagInfos().empty());
  m_bag.fill(*this, m_scrollView, talents.GetAllBagInfos(), [](TianFuBagItem& cell, const TianFuInfo& item) {
    cell.Init(item);
    cell.click([gid = item.TianFuGID()] { ITianFuUI::ShowTianFuTipsUI(gid); });
  });
}

void TianFuPageUI::AskToLevelUpAll() {
  // Made once and copied into the confirmation, so that what is sent matches the prices shown,
  // even if a push arrives while the player decides.
  const TianFuUpLvPlan plan = TianFuDataMgr::Instance().PlanUpLevels();
  AskToConfirm(*this, Tr(TextDefine::ID_LABEL_TIANFU_ALL_TILIAN),
               Tr(TextDefine::ID_LABEL_TIANFU_ALL_UPLV_NEED) +
                   PriceLine(CurrencyType::CURRENCY_QIYUANZHENQI, plan.qiYuanPrice) +
                   PriceLine(CurrencyType::CURRENCY_QIHUNZHENQI, plan.qiHunPrice),
               [plan] { SendPlan(plan); }, {.align = TextPivotType::Center});
}

void TianFuPageUI::ChooseWhatToRefine() {
  ICommUI::ShowCommonChooseUI({.m_textName = Tr(TextDefine::ID_LABEL_TIANFU_SELECT_QIYUAN),
                               .m_textTip = Tr(TextDefine::ID_LABEL_TIANFU_SELECT_QIYUAN_TIPS),
                               .m_ChooseType = CommonChooseType::ChooseQiYuan,
                               .OkBtnCb = RefineQualities,
                               .m_notChooseTips = TextDefine::ID_LABEL_TIANFU_SELECT_QIYUAN});
}

}  // namespace TzGame
