/*
 * Runs the page on which the role collects along two ways: a plain one paid with an item, and a
 * high one paid with an item or else with money. TianFuDataMgr knows where the role stands on
 * each, and PlainRow and HighRow turn that into the table row with the price. Clicks only send
 * requests; the events given to live then run Fill, which redraws gains, costs, stars and lines
 * from the data. Stars of both ways share one numbering, so a position on the high way lies beyond
 * the plain stars.
 */
#include "GameLogic/treasure/tianfu/QiYuanPageUI.h"

#include "GameBase/services/DUIUitl.h"
#include "GameLogic/app/Tr.h"
#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/common/names/ChosenQuality.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/events/IActorLogicEvent.h"
#include "GameLogic/events/ITianFuUI.h"
#include "GameLogic/net/Ask.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameLogic/role/Cost.h"
#include "GameLogic/treasure/tianfu/TianFuDataMgr.h"
#include "GameLogic/ui/Tip.h"
#include "GameLogic/ui/effects/UIEffectHelper.h"
#include "GameProto/Params.h"
#include "GameProto/ResDef/FuncIdDef.h"
#include "GameProto/net/CSQiYuanCollectReq.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/TreasureTexts.h"

namespace TzGame {
namespace {

using ResDef::QiYuanCollectConfig;

// The stars from 1 on belong to the plain way, and those behind them to the high one.
constexpr uint32_t kPlainStarCount = 5;
constexpr uint32_t kLineCount = 6;

// Null before the server has told where the role stands.
const QiYuanCollectConfig* PlainRow() {
  return Table<QiYuanCollectConfig>().Find(TianFuDataMgr::Instance().GetCollectData().CurQiYuanPos, 1u);
}
const QiYuanCollectConfig* HighRow() {
  // The second key tells the ways apart: 1 for the plain one above, 2 for the high one here.
  return Table<QiYuanCollectConfig>().Find(TianFuDataMgr::Instance().GetCollectData().CurBDiamondQiYuanPos, 2u);
}

bool CanPayWithItem(const QiYuanCollectConfig& row) {
  // An item id of 0 means that the row takes no item. Without this test such a row with a count of
  // 0 would pass as payable.
  return row.NeedItemID != 0 && ActorHelper::GetItemNum(row.NeedItemID) >= row.NeedItemCnt;
}

uint32_t MultipleCount() { return static_cast<uint32_t>(IntParam(ResDef::FuncIdDef::TianFuMultipCnt)); }

void Collect(bool isHigh) {
  // Read when the request is sent, from what the dropdown last stored. COLOR_NONE switches the
  // automatic refining off.
  const ResDef::ColorQuality refined = TianFuDataMgr::Instance().AutoRefineQuality();
  Ask(net::CSQiYuanCollectReq{.IsBindDiamond = isHigh,
                              .AutoTiLian = refined != ResDef::ColorQuality::COLOR_NONE,
                              .AutoTiLianQuality = refined});
}

std::string IconOf(uint32_t itemId) {
  return BootyHelper::GetBaseShowData(itemId, 1, ResDef::BootyItemType::BOOTY_ITEM_TYPE_GOODS).Icon;
}

void ShowItemCost(const auto& button, const QiYuanCollectConfig& row, uint32_t times = 1) {
  button.m_imgCost.sprite(IconOf(row.NeedItemID));
  // Widened before multiplying, so that a big price times many can't wrap at 32 bits. A price of 5
  // for 10 times shows as 50.
  ShowCost(button.m_textCost, ActorHelper::GetItemNum(row.NeedItemID), uint64_t{row.NeedItemCnt} * times);
}

}  // namespace

void QiYuanCollectItem::PlayEffect(bool isPlaying, CommonEffectID effectId) {
  // Goes on only if the state changes: a playing star has effects in the list and a quiet one has
  // none. Fill can therefore call this on every change without restarting an effect.
  if (isPlaying != m_effects.empty()) return;
  for (const Ref<SceneObject>& effect : m_effects) UIEffectHelper::Instance().DestroyGoUiEffect(effect);
  m_effects.clear();
  if (!isPlaying) return;
  // Both parts go into the list, so that they are destroyed together when the role moves on.
  for (const uint32_t part : {1u, 2u})
    m_effects.emplace_back(UIEffectHelper::Instance().CreateUIEffectGoByIdParam(effectId, m_rectEff, part));
}

void QiYuanPageUI::OnCreate() {
  PlayEffect(*this, m_tfSceneEffect, CommonEffectID::EffectQiYuanScene);
  // The number of the line is the effect's parameter and starts at 1, while its place in m_lines
  // starts at 0.
  for (uint32_t line = 1; line <= kLineCount; ++line) {
    m_lines.emplace_back(
        UIEffectHelper::Instance().CreateUIEffectGoByIdParam(CommonEffectID::EffectQiYuanLine, m_tfEffectLine, line));
  }
  for (SceneObject* star : m_tfStars->Children()) m_stars.push_back(CreateWidget<QiYuanCollectItem>(star));

  m_ddAutoCollect.options(QualityFilterOptions(TextDefine::ID_LABEL_TIANFU_AUTO_COLLECT));
  // The choice is kept in the data manager, where Collect reads it for plain and high requests
  // alike.
  m_ddAutoCollect.changed(
      [this](int) { TianFuDataMgr::Instance().SetAutoRefineQuality(ChosenQuality(m_ddAutoCollect)); });

  m_btnOne.click([this] { ReqCollect(); });
  // All leave at once; the server refuses those that can't be paid.
  m_btnTen.click([this] {
    // The first request that isn't sent ends the loop, so a full bag or a missing item gives one
    // tip and not one for each try left.
    for (uint32_t left = MultipleCount(); left > 0 && ReqCollect();) --left;
  });
  m_btnHighLv.click([this] { ReqHighCollect(); });
  live([this] { Fill(); }, ITianFuUI::UpdateTianFuData, IActorLogicEvent::OnMainPlayerEquipChange,
       IActorLogicEvent::OnMainPlayerDiamondChange);
}

void QiYuanPageUI::OnPageShowed(int /*oldChildId*/, int /*newChildId*/) { ShowElemInfo(0); }

void QiYuanPageUI::Fill() {
  const std::vector<TianFuInfo>& gains = TianFuDataMgr::Instance().GetRecordBagInfos();
  m_gains.fill(*this, m_scrollView, gains, [this](TianFuBagItem& cell, const TianFuInfo& item, int index) {
    cell.Init(item);
    // Keeps an index and not the item; ShowElemInfo tests it against the list as it is at the time
    // of the click.
    cell.click([this, index] { ShowElemInfo(static_cast<size_t>(index)); });
  });
  // The sockets show while gains don't fill them: with 20 sockets, 19 gains show them and 20 hide
  // them.
  m_goSockets.show(gains.size() < m_goSockets.object()->Children().size());
  FillCosts();
  FillStars();
  FillLines();
  m_btnOne.m_goRed.show(TianFuDataMgr::Instance().CheckQiYuanPageRed());
}

void QiYuanPageUI::FillCosts() {
  if (const QiYuanCollectConfig* row = HighRow()) {
    // Takes the item before the money, as ReqHighCollect does, so the button shows the price that
    // a click will ask for.
    if (CanPayWithItem(*row)) {
      ShowItemCost(m_btnHighLv, *row);
    } else {
      ShowCost(m_btnHighLv.m_textCost, m_btnHighLv.m_imgCost, row->NeedMoneyType, row->NeedMoneyCnt);
    }
  }
  if (const QiYuanCollectConfig* row = PlainRow()) {
    ShowItemCost(m_btnOne, *row);
    ShowItemCost(m_btnTen, *row, MultipleCount());
    for (const ButtonHandle& button : {ButtonHandle(m_btnOne), ButtonHandle(m_btnTen)}) {
      // Both buttons go by the price of one, because the multiple one sends single requests and
      // can start with fewer items than its label asks for.
      button.grey(!CanPayWithItem(*row));
    }
  }
}

// The plain way is lit up to the star where the role stands; of the high one only that star is.
void QiYuanPageUI::FillStars() {
  const auto& [plainPos, highPos] = TianFuDataMgr::Instance().GetCollectData();
  for (uint32_t pos = 1; pos <= m_stars.size(); ++pos) {
    QiYuanCollectItem& star = *m_stars[pos - 1];
    if (pos <= kPlainStarCount) {
      // A plainPos of 3 lights stars 1 to 3 with the effect on 3 alone. At 6 all five plain stars
      // are lit and none has the effect, while a highPos of 7 lights star 7 only.
      star.RefreshState(plainPos >= pos);
      star.PlayEffect(plainPos == pos, CommonEffectID::EffectQiYuanIconLan);
    } else {
      star.RefreshState(highPos == pos);
      star.PlayEffect(highPos == pos, CommonEffectID::EffectQiYuanIconHuang);
    }
  }
}

// The line between the two ways shows only once the plain one has left its last star, and the last line at the last
// star.
void QiYuanPageUI::FillLines() {
  const auto& [plainPos, highPos] = TianFuDataMgr::Instance().GetCollectData();
  for (uint32_t line = 1; line <= m_lines.size(); ++line) {
    const bool isReached = line == m_lines.size() ? highPos == m_stars.size() : line < plainPos;
    ObjectHandle(m_lines[line - 1]).show(isReached);
  }
}

void QiYuanPageUI::ShowElemInfo(size_t index) {
  const std::vector<TianFuInfo>& gains = TianFuDataMgr::Instance().GetRecordBagInfos();
  // An index beyond the list, such as 0 when there are no gains, shows the hint and empties the
  // texts.
  const bool isThere = index < gains.size();
  m_textHint.show(!isThere);
  const BootyBaseShowData look = isThere ? gains[index].Look() : BootyBaseShowData();
  m_textElemName.text(look.ItemName);
  m_textElemDesc.text(look.Des);
  m_textElemLv.text(isThere ? Tr(TextDefine::ID_LABEL_WING_SOUL_LV_TIP, gains[index].Level()) : "");
  DUIUitl::SetGradientColor(m_textElemName.rect(),
                            {.colorTop = UICommonCfg::GetQualityColor(look.Quality, ColorEnd::Top),
                             .colorBottom = UICommonCfg::GetQualityColor(look.Quality, ColorEnd::Bottom),
                             .colorLeft = Color::White(),
                             .colorRight = Color::White()});
}

// Returns whether a request was sent, which the multiple button needs to know when to stop.
// Without a row it fails silently; a full bag is reported before a missing item.
bool QiYuanPageUI::ReqCollect() const {
  const auto refuse = [](TextId reason) {
    Tip(reason);
    return false;
  };
  const QiYuanCollectConfig* row = PlainRow();
  if (row == nullptr) return false;
  if (TianFuDataMgr::Instance().IsBagFull()) return refuse(TextDefine::ID_LABEL_EQUIP_BAG_FULL);
  if (!Cost::Item(row->NeedItemID, row->NeedItemCnt).HasItem())
    return refuse(TextDefine::ID_TIPS_FASHION_NO_ITEM_UP_STAR);
  Collect(/*isHigh=*/false);
  return true;
}

void QiYuanPageUI::ReqHighCollect() {
  const QiYuanCollectConfig* row = HighRow();
  if (row == nullptr) return;
  if (TianFuDataMgr::Instance().IsBagFull()) return Tip(TextDefine::ID_LABEL_EQUIP_BAG_FULL);
  const auto collect = [] { Collect(/*isHigh=*/true); };
  // Paying with the item goes through at once; only money is checked and then confirmed by the
  // player.
  if (CanPayWithItem(*row)) return collect();
  if (!Cost::Money(row->NeedMoneyType, row->NeedMoneyCnt).Check()) return;
  // The request is built only on confirmation, so it carries the refining quality that is set at
  // that moment.
  AskToConfirm(*this, Tr(TextDefine::ID_LABEL_QIYUAN_HIGH_COLLECT_TIP_TITLE),
               Tr(TextDefine::ID_LABEL_QIYUAN_HIGH_COLLECT_TIP_CONTENT, row->NeedMoneyCnt,
                  UICommonCfg::GetCurrencyIconName(row->NeedMoneyType, IconForm::RichTextTag)),
               collect, {.skipTag = "QiYuanCollectReq"});
}

}  // namespace TzGame
