/*
 * Runs the main window of the fireworks. Changes of the data refill the stages and the pool, while
 * the costs, red points and grey buttons also follow the role's items and the running activities.
 * SetOff checks the activity and the stock, remembers the count and sends the request; the answer
 * comes back as ChouJiangSuccess, and ShowPrizes plays the effect for that count and shows the
 * prizes. The chosen stage is kept in the window, so a refill does not lose it.
 */
#include "GameLogic/festival/fireworks/FireworksUI.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/activity/ActivityDataMgr.h"
#include "GameLogic/common/activity/Banner.h"
#include "GameLogic/common/activity/BoxBar.h"
#include "GameLogic/common/names/PriceIcon.h"
#include "GameLogic/events/IActorLogicEvent.h"
#include "GameLogic/events/IFireworksUI.h"
#include "GameLogic/festival/fireworks/FireworksDataMgr.h"
#include "GameLogic/festival/fireworks/FireworksNetMgr.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/net/CSYanHuaActChouJiangRes.h"
#include "GameProto/texts/CommonTexts.h"
#include "QorProtoBase/Format.h"

namespace TzGame {
namespace {

constexpr auto kFireworks = ResDef::ActivityType::ACTIVITY_TYPE_YANHUA;

const FireworksDataMgr& Fireworks() { return FireworksDataMgr::Instance(); }

ClaimState ClaimStateOfStage(uint32_t stage) {
  switch (Fireworks().GetStageRewardState(stage)) {
    case FireworksRewardState::HasGet: return ClaimState::Taken;
    case FireworksRewardState::NotGet: return ClaimState::Ready;
    // A stage not yet reached, or without a state, is shown as open.
    default: return ClaimState::Open;
  }
}

// Colours the count while it is short of the goal: 3 of 10 gives a coloured 3 and then /10, while
// 10 of 10 stays plain.
std::string CountOfGoal(uint32_t count, uint32_t goal) {
  const std::string reached = ShortCount(count);
  return (count < goal ? Format("<color=#ffb4a4>{0}</color>", reached) : reached) + "/" + ShortCount(goal);
}

}  // namespace

void FireworksUI::OnCreate() {
  m_btnRule.click([] { IFireworksUI::ShowFireworksChanceUI(); });
  m_btnGetFire.click([] {
    if (CheckActivityOpen(kFireworks, TextDefine::ID_LABEL_FIREWORKS_ACTIVITY_FINISH)) {
      IFireworksUI::ShowFireworksGetGoodsUI();
    }
  });
  m_btnPlayOne.click([this] { SetOff(1); });
  // The batch is read at the press, so it follows the latest configuration.
  m_btnPlayTen.click([this] { SetOff(Fireworks().BatchCount()); });

  ShowTimeLeft(*this, m_itemTime, kFireworks);
  live([this] { Fill(); }, IFireworksUI::FireworksDataChange);
  // The running activities matter here because the buttons turn grey when the fireworks are over.
  live([this] { FillCosts(); }, IActorLogicEvent::OnMainPlayerEquipChange, IFireworksUI::FireworksDataChange,
       ICommUI::OnRunningActivitiesChg);
  AddUIEvent(IFireworksUI::ChouJiangSuccess,
             [this](const net::CSYanHuaActChouJiangRes& answer) { ShowPrizes(answer.BootyList); });
  // The answer arrives as a push that stores the total and raises FireworksDataChange, which
  // refills the window.
  FireworksNetMgr::QueryYanHuaActSvrItemCntReq();
}

void FireworksUI::Fill() {
  FillStages();
  FillPool();
}

void FireworksUI::FillCosts() {
  const std::string icon = PriceIconName(Fireworks().GetCsNotifyYanHuaActCfg().YanHuaActParamCfg.YanHuaItemID);
  for (const ImageHandle& image : {m_imgTotalFireIcon, m_imgCostOne, m_imgCostTen}) image.sprite(icon);
  m_textTotalFireNum.number(Fireworks().GetHasFireworkdCnt());
  m_textCostTen.text(Format("x{0}", Fireworks().BatchCount()));
  m_goRedNote.show(Fireworks().CheckCanGetItem());
  m_btnPlayOne.m_goRed.show(Fireworks().CheckCanChouJiang(/*batch=*/false));
  m_btnPlayTen.m_goRed.show(Fireworks().CheckCanChouJiang(/*batch=*/true));
  const bool isOver = !ActivityDataMgr::Instance().IsActivtyOpen(kFireworks);
  // The buttons are brought to one handle type so that a single loop can go over them.
  for (const ButtonHandle& button :
       {ButtonHandle(m_btnGetFire), ButtonHandle(m_btnPlayOne), ButtonHandle(m_btnPlayTen)}) {
    button.grey(isOver);
  }
}

void FireworksUI::FillStages() {
  std::vector<RewardBox> boxes;
  for (const auto& goals : Fireworks().GetCsNotifyYanHuaActCfg().StageBootyCfgList) {
    // Taken before the box is added, so the first box is stage 1, as FireworksDataMgr counts them.
    const auto stage = static_cast<uint32_t>(boxes.size() + 1);
    // The bar's goal is the server's target alone, but the state also asks for the personal one.
    // With a total of 120 against 100 and a personal count of 4 against 10, the bar has passed the
    // box and the stage is still open.
    boxes.push_back({.goal = goals.SvrTarget,
                     .awards = goals.BootyList,
                     .take = [stage] { FireworksNetMgr::YanHuaActStageAwardReq(stage); },
                     .state = ClaimStateOfStage(stage),
                     .isChosen = stage == m_stage,
                     .look = {this, [this, stage] { ChooseStage(stage); }}});
  }
  m_itemBoxes->Fill(Fireworks().GetSvrTotalItemCnt(), boxes,
                    {.fill = BarFill::Linear, .totalText = ToText(Fireworks().GetSvrTotalItemCnt())});

  const net::CSYanHuaActStageBootyCfgEntry* chosen = Fireworks().GetActStageBootyCfgEntry(m_stage);
  // Before the configuration arrives there is no such stage, and the two count texts are left as
  // they are.
  if (chosen == nullptr) return;
  m_textTotal.text(CountOfGoal(Fireworks().GetSvrTotalItemCnt(), chosen->SvrTarget));
  m_textPerson.text(CountOfGoal(Fireworks().GetPlayerItemCnt(), chosen->PersonalTarget));
}

void FireworksUI::ChooseStage(uint32_t stage) {
  m_stage = stage;
  // The boxes are filled again too, since each carries whether it is the chosen one.
  FillStages();
}

void FireworksUI::FillPool() {
  struct PoolLine {
    SceneObject* row;
    SceneObject* original;
  };
  // The order must match the lines of GetYanHuaCfgListByIndex: two prizes, three, then the rest.
  const PoolLine lines[] = {{m_hlayBest, m_itemBest}, {m_hlayFine, m_itemFine}, {m_hlayPlain, m_itemPlain}};
  for (int line = 0; line < 3; ++line) {
    // A cell shows the first item of its prize, so each prize needs at least one.
    m_poolLines[line].fill(
        *this, lines[line].row, Fireworks().GetYanHuaCfgListByIndex(line),
        [](RewardCell& cell, const net::CSYanHuaActCellEntry& prize) { cell.Fill(prize.BootyList.AwardItem[0]); },
        lines[line].original);
  }
}

void FireworksUI::SetOff(uint32_t count) {
  if (!CheckActivityOpen(kFireworks, TextDefine::ID_LABEL_FIREWORKS_ACTIVITY_FINISH)) return;
  if (Fireworks().GetHasFireworkdCnt() < count) return Tip(TextDefine::ID_LABEL_FIREWORKS_ITEM_NOT_ENOUGH);
  // Set before the request, because the answer's handler reads it to choose the effect.
  m_litCount = count;
  FireworksNetMgr::YanHuaActChouJiangReq(count);
}

void FireworksUI::ShowPrizes(const net::CSBootyAwardList& prizes) {
  // Goes by the number asked for, not by the number of prizes; a batch configured as 1 plays the
  // single effect.
  const bool isOne = m_litCount == 1;
  m_goOne.show(false);  // so that their motions begin anew
  m_goTen.show(false);
  (isOne ? m_goOne : m_goTen).show(true);
  ICommUI::ShowGetRewardUI(prizes, /*bShowExp=*/false);
}

}  // namespace TzGame
