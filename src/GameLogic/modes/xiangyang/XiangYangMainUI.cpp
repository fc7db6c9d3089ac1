/*
 * Runs the entry window of XiangYang and the list of its awards. InitFrame takes the top player's
 * data and binds RefreshInfo, which works out m_leftCount; the fight button reads that to choose
 * between starting and offering a purchase. Fights bought are counted in BattleSys and raise the
 * day's total. The client only asks and sends the chosen way to pay.
 */
#include "GameLogic/modes/xiangyang/XiangYangMainUI.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/common/activity/RewardStrip.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/common/rank/RankRow.h"
#include "GameLogic/common/rank/TopPlayer.h"
#include "GameLogic/config/ItemConfigMgr.h"
#include "GameLogic/events/IActorLogicEvent.h"
#include "GameLogic/events/IBattleUI.h"
#include "GameLogic/events/IPlayerRankUI.h"
#include "GameLogic/events/IXiangYangUI.h"
#include "GameLogic/level/stage/LevelCfgMgr.h"
#include "GameLogic/level/stage/LevelNetMsgMgr.h"
#include "GameLogic/modes/pvp/PvpSys.h"
#include "GameLogic/modes/xiangyang/XiangYangProgress.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/shop/goods/LadderPriceCfgMgr.h"
#include "GameLogic/social/rank/RankTexts.h"
#include "GameLogic/ui/Cells.h"
#include "GameLogic/ui/Tip.h"
#include "GameLogic/ui/UISys.h"
#include "GameProto/Params.h"
#include "GameProto/ResDef/FuncIdDef.h"
#include "GameProto/ResDef/XyRankBootyConfig.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/ModesTexts.h"

namespace TzGame {
namespace {

using namespace TextDefine;
using ResDef::FuncIdDef;

// The rank button and the player's own place in the awards window both use this list, so they
// agree.
constexpr auto kXiangYangRank = net::CSRankIDCommonList::RANKID_PLAYER_XY;

const ResDef::ChapterConfig* XiangYangChapter() {
  return LevelCfgMgr::Instance().GetModeChapter(ResDef::ChapterType::CHAPTER_TYPE_XY);
}

// Stage 0 stands for none passed yet and reads as unranked.
std::string BestStageText(int stage) { return stage == 0 ? Tr(ID_LABEL_XY_NO_RANK) : std::to_string(stage); }

}  // namespace

void XiangYangMainUI::OnCreate() {
  ShowHelp(ID_LABEL_XY_RULE_CONTENT);
  m_itemTopPlayer.rect()->SetLocalScale(Vector3::One() * Param(FuncIdDef::XiangYangUIModelScale));
  m_itemTopPlayer->TurnAside();
  m_btnMulti.click([] { Tip(ID_LABEL_XIANGYANG_MULTI_NOT_OPEN); });
  m_btnRank.click([] { IPlayerRankUI::ShowPlayerRankUI(kXiangYangRank, true); });
  m_btnAward.click([] { UISys::Mgr().ShowWindow<XiangYangAwardUI>(); });
  m_btnFight.click([this] { OnClickFightBtn(); });
  m_btnBuyFightCnt.click([this] { OnClickBuyFightCntBtn(); });
}

void XiangYangMainUI::InitFrame(const net::CSPlayerRankData* topData) {
  const ResDef::ChapterConfig* chapter = XiangYangChapter();
  // RefreshInfo uses the chapter without a check, so the window closes here, before that is bound,
  // when there is none.
  if (chapter == nullptr) return Close();
  m_goTodayTopNode.show(topData != nullptr);
  m_itemTopPlayer.show(topData != nullptr);
  if (topData) m_itemTopPlayer->Fill(&topData->BaseData, topData->BaseData.RoleName, ToText(topData->SpecParam[0]));
  m_itemAwards->FillMiddle(AwardsForRole(chapter->BootyID), AwardCounts::Hide);
  live([this] { RefreshInfo(); }, IBattleUI::RefreshBuyXYFightCnt, IActorLogicEvent::OnMainPlayerLevelDataChange);
}

void XiangYangMainUI::RefreshInfo() {
  const ChapterInfo* progress = XiangYangProgress();
  m_textMyTop.text(BestStageText(progress ? progress->MaxPassStage : 0));
  m_textMyTodayTop.text(BestStageText(progress ? progress->DailyMaxStage : 0));

  // Each fight bought adds one to the chapter's daily count: 3 from the chapter and 2 bought make
  // 5, and after 4 fought the text reads 1/5. Missing progress counts as none fought.
  const int total =
      XiangYangChapter()->DailyMaxBattleCount + static_cast<int>(BattleSys::Instance().m_curUseHCLForXyBattle);
  m_leftCount = total - (progress ? progress->DailyBattleCount : 0);
  m_textCntLeftTip.text(Tr(ID_LABEL_XY_LEFT_FIGHT_COUNT));
  m_textLeftCnt.text(std::to_string(m_leftCount) + "/" + std::to_string(total));
}

void XiangYangMainUI::OnClickFightBtn() {
  if (PvpSys::Instance().IsMatching()) return Tip(ID_LABEL_PVP_MATCHING_TIP);
  // With nothing left the button turns into the purchase, which has its own tip for the daily
  // limit.
  if (m_leftCount < 1) return OnClickBuyFightCntBtn();
  LevelNetMsgMgr::Instance().StartChapterReq(XiangYangChapter()->ChapterID,
                                             ResDef::LevelDifficultType::DifficultNormal);
}

// The server takes the price, and says what is missing.
void XiangYangMainUI::OnClickBuyFightCntBtn() {
  const int bought = static_cast<int>(BattleSys::Instance().m_curUseHCLForXyBattle);
  const int limit = IntParam(FuncIdDef::XiangYangHCLDailyMax);
  if (bought >= limit) return Tip(ID_LABEL_WORLD_BOSS_BUY_LIMIT);

  const auto token = static_cast<uint32_t>(IntParam(FuncIdDef::XiangYangHuChengLingID));
  // A token goes before money: one pays for a fight, whatever step the price ladder has reached.
  const bool hasToken = Cost::Item(token, 1).HasItem();
  // The ladder is asked for the next purchase, so after 2 bought it gives the price of the third.
  const auto* price = LadderPriceCfgMgr::Instance().GetLadderPriceCfg(IntParam(FuncIdDef::XYBuyPriceID), bought + 1);
  std::string amount;
  std::string name;
  if (hasToken) {
    const ResDef::GoodsConfig* goods = ItemConfigMgr::Instance().GetGoodsConfig(static_cast<int32_t>(token));
    amount = "1";
    if (goods) name = goods->Name;
  } else if (price) {
    amount = std::to_string(price->CurrencyNum);
    name = UICommonCfg::GetCurrencyName(price->CurrencyType);
  }
  // The question names the purchases still open before this one: with a limit of 5 and 2 bought it
  // says 3. The way to pay is settled now and kept in the callback, so what is sent matches what
  // the player was shown.
  AskToConfirm(*this, Tr(ID_LABEL_COMM_TIP), Tr(ID_LABEL_XY_BUY_BATTLE_COUNT_TIP, amount, name, limit - bought),
               [pay = hasToken ? net::XiangYangPay::Token : net::XiangYangPay::Money] {
                 LevelNetMsgMgr::Instance().SendBuyXYBattleCountReq(pay);
               });
}

void XiangYangAwardUI::OnCreate() {
  // The closing event is tied to the end of the window's scope and not to the close button, so it
  // follows the opening one even when the window is closed in another way.
  IXiangYangUI::OnXiangYangAwardUIShow();
  Scope().AtEnd([] { IXiangYangUI::OnXiangYangAwardUIClose(); });
  PlayEffect(*this, m_tfSunshineNode, CommonEffectID::EffectCommonUISunshine);
  m_btnClose.click([this] { Close(); });
  // A row stands for a band of places, RankMin to RankMax, that share one set of awards.
  m_rows.fill(*this, m_scrollAwards, LevelCfgMgr::Instance().GetAllXyRankBootyCfg(),
              [](RankBandRow& row, const ResDef::XyRankBootyConfig& band) {
                row.Fill(band.RankMin, band.RankMax, AwardsForRole(band.BootyID));
              });
  RankTexts::ShowOwnPlace(m_textRank, kXiangYangRank);
}

}  // namespace TzGame
