/*
 * Draws the event's windows from the data manager and sends the player's deposit. Refresh events
 * make the main window read the tier and the records again, while the odds window lists its tiers
 * once, on creation, and fills the rows anew for each choice in the dropdown. A deposit must pass
 * the checks in PutIn before the net manager is asked.
 */
#include "GameLogic/festival/zhaocai/ZhaoCaiUI.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/common/activity/Banner.h"
#include "GameLogic/common/activity/Claiming.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/events/IShopUI.h"
#include "GameLogic/events/IWelfareUI.h"
#include "GameLogic/festival/zhaocai/ZhaoCaiActDataMgr.h"
#include "GameLogic/festival/zhaocai/ZhaoCaiActNetMgr.h"
#include "GameLogic/role/Cost.h"
#include "GameLogic/ui/UISys.h"
#include "GameProto/texts/FestivalTexts.h"

namespace TzGame {
namespace {

using namespace TextDefine;

// It cuts through a row, which shows that there are more.
constexpr float kTallestOdds = 720;

const ZhaoCaiActDataMgr& ZhaoCai() { return ZhaoCaiActDataMgr::Instance(); }

std::string IconIn(ResDef::CurrencyType currency) {
  return UICommonCfg::GetCurrencyIconName(currency, IconForm::RichTextTag);
}

// The recharge progress is a text of its own, set into the last place of the tip. A total equal to
// the requirement counts as enough.
std::string TermsOfTier(const net::CSNotifyZhaoCaiActData& data, float most) {
  const bool isEnough = data.CumuMoneyNum >= data.RequiredChargeMoney;
  const std::string charged = Tr(isEnough ? ID_LABEL_ZHAOCAI_NEED_CHARGE_ENOUGH : ID_LABEL_ZHAOCAI_NEED_CHARGE_UNENOUGH,
                                 data.CumuMoneyNum, data.RequiredChargeMoney);
  const std::string icon = IconIn(data.MoneyType);
  return Tr(ID_LABEL_ZHAOCAI_CHARGE_AWARD_TIP, data.RequiredChargeMoney, icon, most, icon, charged);
}

}  // namespace

void ZhaoCaiRecordRow::Fill(const net::CSZhaoCaiActRecordEntry& record) {
  // The cast drops the fraction: a multiple of 1.5 on 25 gives 37.5, shown as 37.
  const auto won = static_cast<int64_t>(record.ReturnMultiple * static_cast<float>(record.MoneyCnt));
  m_richTextContent->UpdateLabel(
      Tr(ID_LABEL_ZHAOCAI_RECORD_TIP, record.RoleName, record.MoneyCnt, won, IconIn(record.MoneyType)));
}

void ZhaoCaiUI::OnCreate() {
  m_btnClose.click([this] { Close(); });
  m_btnChance.click([] { UISys::Mgr().ShowWindow<ZhaoCaiChanceUI>(); });
  m_btnBuy.click(&ZhaoCaiUI::PutIn);
  live([this] { FillTier(); }, IWelfareUI::RefreshZhaoCaiMaoData);
  live(
      [this] {
        const auto& records = ZhaoCai().CurActRecordList();
        m_records.fill(*this, m_tfRecordNode, records, &ZhaoCaiRecordRow::Fill);
        m_goNoRecords.show(records.empty());
      },
      IWelfareUI::RefreshZhaoCaiRecord);
}

void ZhaoCaiUI::FillTier() {
  const net::CSNotifyZhaoCaiActData* data = ZhaoCai().CurActData();
  // Set before the null test, so that without data the clock still gets an end time, which is 0.
  ShowTimeLeft(*this, m_itemTime.m_textTime, data != nullptr ? data->EndTime : 0, {.format = {}});
  if (data == nullptr) return;

  const float most = data->MaxReturnMultiple * static_cast<float>(data->MoneyCnt);
  m_richTextTip->UpdateLabel(TermsOfTier(*data, most));
  m_textMost.number(static_cast<int64_t>(most));
  m_imgMost.sprite(UICommonCfg::GetCurrencyIconName(data->MoneyType));
  m_btnBuy.m_textCost.text(Tr(ID_LABEL_ZHAOCAI_BTN_COST, data->MoneyCnt));
  m_btnBuy.m_imgCost.sprite(UICommonCfg::GetCurrencyIconName(data->MoneyType));
  // The button goes with 0 and m_goOver with 1; any other value hides both.
  m_btnBuy.show(data->IsAllDangWeiFinished == 0);
  m_goOver.show(data->IsAllDangWeiFinished == 1);
}

// The data is tested apart from the event, since it stays null until the server has pushed it.
void ZhaoCaiUI::PutIn() {
  if (!CheckActivityOpen(ResDef::ActivityType::ACTIVITY_TYPE_ZHAOCAI)) return;
  const net::CSNotifyZhaoCaiActData* data = ZhaoCai().CurActData();
  if (data == nullptr) return;
  // Short of the recharge total, the player gets the shop's quick buy instead.
  if (data->CumuMoneyNum < data->RequiredChargeMoney) return IShopUI::ShowQuickBuyUI();
  // The request is passed as a callback, so Spend decides when it goes out.
  Cost::Money(data->MoneyType, data->MoneyCnt).Spend(&ZhaoCaiActNetMgr::ReqZhaoCaiActInput);
}

void ZhaoCaiChanceRow::Fill(const net::CSZhaoCaiActRatioCfgEntry& ratio) {
  m_textName.text(Tr(ID_LABEL_ZHAOCAI_FANLI, ratio.ReturnMultiple));
  m_textValue.text(ratio.ShowRate);
}

void ZhaoCaiChanceUI::OnCreate() {
  m_btnClose.click([this] { Close(); });
  std::vector<std::string> names;
  for (const auto& tier : ZhaoCai().CurActCfg().DangWeiCfgList) {
    names.push_back(Tr(ID_LABEL_ZHAOCAI_BTN_COST, tier.MoneyCnt));
  }
  // Without config there are no names, and the dropdown is hidden.
  m_ddTier.show(!names.empty());
  m_ddTier.options(names);
  m_ddTier.changed([this](int index) { ShowTier(index); });
  ShowTier(0);
}

void ZhaoCaiChanceUI::ShowTier(int index) {
  const auto& tiers = ZhaoCai().CurActCfg().DangWeiCfgList;
  // An empty config ends here: ShowTier(0) meets 0 >= 0, and no tier is read.
  if (std::cmp_greater_equal(index, tiers.size())) return;
  m_rows.fill(*this, m_tfContentChance, tiers[static_cast<size_t>(index)].RatioCfgList, &ZhaoCaiChanceRow::Fill);
  FitToContent(m_scrollChance, kTallestOdds);
}

}  // namespace TzGame
