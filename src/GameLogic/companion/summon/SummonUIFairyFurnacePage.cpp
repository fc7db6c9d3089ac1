/*
 * Shows the stove's level, its attributes, the fire held against the price of the next level, and
 * the collection that the total fight value earns. Both refresh methods read SummonDataMgr afresh,
 * and the raise button only sends a request, so the page changes when the server's push arrives.
 * It listens to beast data as well as to the stove, because ShowCollection depends on FightVal().
 */
#include "GameLogic/companion/summon/SummonUIFairyFurnacePage.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/growth/AttrList.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/companion/summon/SummonDataMgr.h"
#include "GameLogic/events/ISummonUI.h"
#include "GameLogic/net/Ask.h"
#include "GameProto/ResDef/SummonRows.h"
#include "GameProto/Table.h"
#include "GameProto/net/SummonMessages.h"
#include "GameProto/rules/SummonWorth.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/CompanionTexts.h"
#include "QorProtoBase/Format.h"

namespace TzGame {
namespace {

using ResDef::SummonStoveConfig;

const net::CSNotifySummonStoveData& Stove() { return SummonDataMgr::Instance().SummonStoveData(); }

// The top level has a price too.
void RaiseStove() {
  // Only the price is compared here; whether a higher level exists is left to the button's grey
  // state and to the server.
  const auto* now = Table<SummonStoveConfig>().Get(Stove().Level);
  if (now != nullptr && Stove().LingHuo >= now->NeedMoneyCnt) Ask(net::CSSummonStoveUpLvReq{});
}

}  // namespace

void SummonUIFairyFurnacePage::OnCreate() {
  m_btnWakeUp.click(RaiseStove);
  live([this] { RefreshStoveAttr(); }, ISummonUI::UpdateSummonStoveData, ISummonUI::SummonDataChange);
}

void SummonUIFairyFurnacePage::RefreshStoveAttr() {
  const uint32_t level = Stove().Level;
  m_textTitle.text(Tr(TextDefine::ID_LABEL_SUMMON__FAIRY_FURNACE_LEVEL, level));
  const auto* now = Table<SummonStoveConfig>().Get(level);
  // Without a row for this level only the title changes, and the rest of the page keeps what it
  // showed.
  if (now == nullptr) return;
  const auto* next = Table<SummonStoveConfig>().Find(level + 1);
  const auto levelText = [](uint32_t number) { return Tr(TextDefine::ID_LABEL_WUXUE_LEVEL, number); };
  m_itemStep->Fill(levelText(level), next ? levelText(level + 1) : "");
  m_itemAttrs->Fill(next ? AttrSteps(now->StoveAttrList, next->StoveAttrList) : AttrSteps(now->StoveAttrList));
  m_textSummonTime.text(Tr(TextDefine::ID_LABEL_SUMMON__CONTINUE_TIME, now->FightTime));
  m_textSummonCount.text(Tr(TextDefine::ID_LABEL_SUMMON__BATTLE_COUNT, now->FightCnt));

  const uint32_t fire = Stove().LingHuo;
  for (const ImageHandle& icon : {m_imgCurrencyIcon, m_imgCollectIcon, m_imgPromoteIcon}) {
    icon.sprite(UICommonCfg::GetCurrencyIconName(now->NeedMoneyType));
  }
  m_itemFire.m_textProgress.text(next ? Format("{0}/{1}", fire, now->NeedMoneyCnt) : std::to_string(fire));
  // The price is raised to at least 1 so that a price of 0 cannot divide by zero, and the result
  // is capped at a full bar. With 150 fire and a price of 200 the bar is at 0.75; with 300 it is
  // at 1.
  m_itemFire.m_imgFill.fill(
      std::min(static_cast<float>(fire) / static_cast<float>(std::max(now->NeedMoneyCnt, 1u)), 1.f));
  m_btnWakeUp.grey(next == nullptr || fire < now->NeedMoneyCnt);
  m_btnWakeUp.m_textName.text(LevelUpCaption(next != nullptr));
  m_btnWakeUp.m_goRed.show(SummonDataMgr::Instance().CheckSummonStoveCanLvUp());
  ShowCollection();
}

void SummonUIFairyFurnacePage::ShowCollection() {
  const auto fightValue = static_cast<uint32_t>(SummonDataMgr::Instance().FightVal());
  const auto* now = ResDef::SummonWorth::CollectionFor(fightValue);
  const auto* next = ResDef::SummonWorth::NextCollectionAfter(fightValue);
  m_goCollect.show(now != nullptr);
  if (now != nullptr) m_textCollect.text(Tr(TextDefine::ID_LABEL_SUMMON__COLLECT, now->CollectMoneyCnt));
  m_goPromote.show(next != nullptr);
  if (next == nullptr) return;
  // The subtraction is unsigned, so it relies on the next row's MinFightVal being no lower than
  // fightValue. At 900 with the next row at 1000, the text asks for 100 more.
  m_textPromote.text(
      Tr(TextDefine::ID_LABEL_SUMMON__ATTACK_PROMOTE, next->MinFightVal - fightValue, next->CollectMoneyCnt));
}

}  // namespace TzGame
