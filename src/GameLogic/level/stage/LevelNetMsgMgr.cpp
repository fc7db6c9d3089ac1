/*
 * Sends the requests of chapters and stages and hands the server's answers to the battle, the
 * level and the UI. The constructor registers handlers for messages that arrive unasked, and many
 * answers come in that way rather than through a callback. Requests that must not get lost are
 * returned to the caller as packages, for LevelMgr to repeat, so their handlers have to cope with
 * repeated answers. A lost stage takes two steps: its failure is accepted first, and then the end
 * of the chapter is requested.
 */
#include "GameLogic/level/stage/LevelNetMsgMgr.h"

#include "BattleCore/kernel/actor/ActorData.h"
#include "GameLogic/app/DLogger.h"
#include "GameLogic/battle/flow/BattleCoreSys.h"
#include "GameLogic/battle/flow/BattleRunData.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/events/IBattleUI.h"
#include "GameLogic/events/ILoginUI.h"
#include "GameLogic/level/events/LevelEventMgr.h"
#include "GameLogic/level/stage/LevelCfgMgr.h"
#include "GameLogic/level/stage/LevelMgr.h"
#include "GameLogic/modes/xianyuan/XianYuanDataMgr.h"
#include "GameLogic/net/Ask.h"
#include "GameLogic/net/GameClient.h"
#include "GameProto/Params.h"
#include "GameProto/ResDef/BootyItemType.h"
#include "GameProto/ResDef/FuncIdDef.h"
#include "GameProto/net/CSReportLevelRunDataReq.h"
#include "GameProto/net/ChapterMessages.h"
#include "GameProto/net/LevelEventType.h"
#include "GameProto/net/LevelEventsMessages.h"
#include "GameProto/net/StageMessages.h"
#include "GameProto/net/StageResult.h"
#include "QorProtoBase/Format.h"
#include "QorProtoBase/Missing.h"
#include "QorProtoBase/PbWriteBuf.h"

namespace TzGame {
namespace {

// Capacity of the trial buffer in SendForVerification; a record that doesn't fit is not sent.
constexpr size_t kLargestPackage = 65535;

// Sends the package and gives it back, so that the caller can keep the very same one for a resend.
net::CSPkg Send(net::CSPkg request) {
  GameClient::Instance().SendCSMsg(request);
  return request;
}

// Sends the running battle's start, record and outcome, for the server to play it again.
template <class Request>
std::optional<net::CSPkg> SendForVerification() {
  const BattleCoreSys& core = BattleCoreSys::Instance();
  Request request;
  net::CSLevelFinStageClientData& data = request.ClientData;
  int moveFrames = 0;
  // Without a battle to describe there is nothing to verify, and the caller gets an empty result.
  if (!core.FillCSLevelStartParam(data.StartParam, data.InputData, data.PlayerRunCheckData, moveFrames)) return {};
  data.BattleVersion = IntParam(ResDef::FuncIdDef::BattleVersion);
  data.LastTime = static_cast<uint32_t>(core.GetBattleTime());

  net::CSPkg package = ProtoUtil::BuildCSMsg(std::move(request));
  // The package is packed once into a scratch buffer just to see whether it fits. Finding out here
  // lets the caller abandon the stage, instead of waiting for an answer to something that can't be
  // sent.
  PbWriteBuf trial(kLargestPackage);
  if (const PbResult error = package.pack(trial)) {
    DLogger::Warning("the battle's record can't be sent: {0}", PbError::getErrorString(error));
    return {};
  }
  return Send(std::move(package));
}

// Only the out-of-step refusal gives the stage up. Other refusals leave the battle and the kept
// request as they are.
void AbandonIfStageRefused(const net::ProtoResult& result) {
  if (result.Ret == net::StageResult::kOutOfStep) BattleSys::Instance().AbandonStage();
}

void HandleFinStageRes(const net::CSLevelFinStageRes& answer) {
  // An answer may come after the player has left, when there is no stage to finish.
  if (!BattleSys::Instance().IsInBattle()) return;
  // OnFinStage makes its own check for repeated answers, so none is needed here.
  if (Accepted(answer.Result)) return LevelMgr::Instance().OnFinStage(answer);
  if (answer.Result.Ret == net::StageResult::kOutOfStep) DLogger::Warning("finish battle failed, back home query");
  AbandonIfStageRefused(answer.Result);
}

void LevelFailStageRes(const net::CSLevelFailStageRes& answer) {
  LevelMgr& level = LevelMgr::Instance();
  // Once the first answer is accepted, the kept request is that of the chapter's end. Its command
  // differs, so a second answer to the failure stops here.
  if (!level.IsWaitingFor(net::CSLevelFailStageReq::kCmd)) return;
  // Unlike a refused win, a refused failure abandons the stage whatever the reason.
  if (!Accepted(answer.Result)) return BattleSys::Instance().AbandonStage();
  // FinChapterReq sends the request, and the package it returns takes the place of the failure in
  // LevelMgr.
  level.SetWaitFinStageReq(LevelNetMsgMgr::Instance().FinChapterReq());
}

void FinChapterRes(const net::CSFinChapterRes& result) {
  // A failure is passed on before the status is looked at, and the kept request is not dropped
  // here.
  if (result.Result.Ret != 0) return BattleSys::Instance().OnFinChapterFailed(result.Result);
  LevelMgr& level = LevelMgr::Instance();
  // The request is sent again until it is answered. Only the first answer counts.
  if (level.Status() == LevelStatus::StatusWaitExitHome) return;
  level.StopResending();
  // The result can also arrive while no map exists. It is shown all the same, but the level's
  // status is left alone.
  if (level.IsInBattleScene()) level.SetStatus(LevelStatus::StatusWaitExitHome);
  IBattleUI::ShowBattleResultUI(result);
  IBattleUI::CloseAllBattleUI(/*leaveBattle=*/false);
  // An id of 0 means that the result carries none, so the stored one is kept.
  if (result.XianYuanID != 0) XianYuanDataMgr::Instance().UpdateChallangeXianYuanID(result.XianYuanID);
}

void AnnounceLearnedSkill(net::LevelEventType type) {
  // Three kinds of skill event share one announcement. Types not listed here have none, and their
  // success is told only by OnLevelEventSuccess.
  switch (type) {
    case net::LevelEventType::LevelEventEvil: return IBattleUI::OnLearnEvilSkillSuccess();
    case net::LevelEventType::LevelEventLevelUpSkill:
    case net::LevelEventType::LevelEventHellLevelRandomSkill:
    case net::LevelEventType::LevelEventAdLevelUpSkill: return IBattleUI::OnLearnSkillSuccess();
    case net::LevelEventType::LevelEventAdSupplySkill: return IBattleUI::OnOpenBoxSuccess();
    default: return;
  }
}

void HandleSelectLevelEventRes(const net::CSSelectLevelEventRes& answer) {
  if (!BattleSys::Instance().IsInBattle()) return;
  const auto type = static_cast<net::LevelEventType>(answer.EventType);
  IBattleUI::OnLevelEventSuccess(type, answer);
  AnnounceLearnedSkill(type);
  LevelMgr::Instance().Events().OnSelectLevelEvent();

  for (const net::CSBootyAwardItem& award : answer.BootyList.AwardItem) {
    // Only gold is booked here; other awards in the list are passed over. Two gold awards of 30
    // and 20 lead to two calls, not to one with 50.
    if (award.AwardItemType != ResDef::BootyItemType::BOOTY_ITEM_TYPE_GOLD) continue;
    // The run data may be missing; the display is refreshed even so.
    if (BattleRunData* hero = BattleSys::Instance().GetRunData()) hero->AddDropGold(award.AwardItemCnt);
    IBattleUI::RefreshBattleUIGold();
  }
}

// For an action that does not care why a request has failed.
AskOptions OnFailure(const Delegate<void()>& action, ShowTip tip = ShowTip::Yes) {
  // The same action is put behind both ways to fail, a refusal and a lost answer. The refusal's
  // result is dropped, as the action takes no argument.
  return {.onRefused = [action](const net::ProtoResult&) { action(); }, .onLost = action, .tip = tip};
}

}  // namespace

LevelNetMsgMgr::LevelNetMsgMgr() {
  // The handlers below capture this reference to the singleton and use it for as long as they are
  // registered.
  BattleSys& battle = BattleSys::Instance();
  OnPush<net::CSStartChapterRes>([](const net::CSStartChapterRes& answer) { Accepted(answer.Result); });
  OnPush<net::CSLevelNotifyEnterStage>([&battle](const net::CSLevelNotifyEnterStage& stage) {
    // This message, not the answer to a request, is what starts a stage. It serves the first stage
    // of a chapter as well as those that follow.
    if (Accepted(stage.Result)) battle.StartLevel(stage);
  });
  OnPush<net::CSNotifyEnterStageLeftTime>([](const net::CSNotifyEnterStageLeftTime& notice) {
    IBattleUI::OnEnterStageLeftTime(notice.LeftTime, /*isEnd=*/true);
  });
  OnPush<net::CSNotifyLevelAttrKvData>([&battle](const net::CSNotifyLevelAttrKvData& changes) {
    // Changes of attributes, like the learned skills below, apply to a running battle and are
    // dropped outside of one.
    if (battle.IsInBattle()) battle.SetAttrKvData(changes);
  });
  OnPush<net::CSNotifyLearnSkill>([&battle](const net::CSNotifyLearnSkill& learned) {
    if (battle.IsInBattle()) battle.LearnSkill(learned);
  });
  OnPush<net::CSLevelFinStageRes>(HandleFinStageRes);
  OnPush<net::CSLevelFailStageRes>(LevelFailStageRes);
  OnPush<net::CSFinChapterRes>(FinChapterRes);
  OnPush<net::CSNotifyUnFinishLevelData>(Bind<&BattleSys::ProcessUnFinishLevel>(&battle));
  OnPush<net::CSNotifyLevelRoomStatus>(Bind<&BattleSys::CheckServerStatusMatch>(&battle));
  RegModeHandles();
  // A chapter may have begun, and been paid for, with an answer that was lost.
  GameEvent::AddListener(ILoginUI::OnReconnected, [this, &battle] {
    // During a battle no query is sent; what LevelMgr still waits for is repeated by its OnUpdate.
    if (!battle.IsInBattle()) QueryUnFinishBattle();
  });
}

// A refusal is told by the handler of all such answers, which also gets those to a teammate's start.
void LevelNetMsgMgr::StartChapterReq(int chapterId, ResDef::LevelDifficultType difficult,
                                     const Delegate<void()>& onFailed) {
  // No action is given for success, since the stage begins with CSLevelNotifyEnterStage. The tip
  // is off so that a refusal is not told twice.
  Ask(net::CSStartChapterReq{{chapterId, static_cast<int>(difficult)}}, {}, OnFailure(onFailed, ShowTip::No));
}

void LevelNetMsgMgr::StartModeReq(ResDef::ChapterType mode) {
  const ResDef::ChapterConfig* chapter = LevelCfgMgr::Instance().GetModeChapter(mode);
  // A mode without a chapter in the table is reported and nothing is sent, so its caller hears of
  // no failure.
  if (chapter == nullptr) return ReportMissing(Missing::Row, Format("ChapterConfig of type {0}", mode));
  StartChapterReq(chapter->ChapterID, static_cast<ResDef::LevelDifficultType>(chapter->Difficult));
}

void LevelNetMsgMgr::RequestContinueChapter() { Tell(net::CSContinueChapterReq{}); }

void LevelNetMsgMgr::QueryUnFinishBattle() { Tell(net::CSQueryUnFinishLevelData{}); }

void LevelNetMsgMgr::ReqForceReEnterStage() { Tell(net::CSForceEnterStageReq{}); }

std::optional<net::CSPkg> LevelNetMsgMgr::FinStageReq() { return SendForVerification<net::CSLevelFinStageReq>(); }

std::optional<net::CSPkg> LevelNetMsgMgr::SendStageFailReq() { return SendForVerification<net::CSLevelFailStageReq>(); }

net::CSPkg LevelNetMsgMgr::OpenNextStage(net::HellLevelType gateType) {
  using Answer = net::CSLevelOpenNextStageRes;
  // The package is built once, then sent and returned, so a resend carries the same gate type.
  const net::CSPkg request = ProtoUtil::BuildCSMsg(net::CSLevelOpenNextStageReq{static_cast<int>(gateType)});
  // An answer that does not come needs no tip: the request is sent again.
  GameClient::Instance().SendCSMsg(request, Answer::kCmd, [](CSMsgResult, const net::CSPkg* package) {
    // A null package stands for an answer that did not come.
    if (package == nullptr) return;
    const net::ProtoResult& result = package->Body.Get<Answer>().Result;
    // The stage is not changed on success, because the next one is started by the server's own
    // message. A refusal for being out of step abandons it, while after another one the request
    // stays kept.
    if (!Accepted(result)) AbandonIfStageRefused(result);
  });
  return request;
}

net::CSPkg LevelNetMsgMgr::FinChapterReq() { return Send(ProtoUtil::BuildCSMsg(net::CSFinChapterReq{})); }

void LevelNetMsgMgr::ReliveReq(int stage, int mapId, const Delegate<void()>& onGranted,
                               const Delegate<void()>& onFailed) {
  // onFailed covers both the refusal and the lost answer, so a caller gets to hear of either.
  Ask(net::CSLevelReliveReq{stage, mapId}, onGranted, OnFailure(onFailed));
}

void LevelNetMsgMgr::SelectLevelEventReq(uint32_t eventGid, int skillIdx) {
  // While the line is lost the offer stays open, to be answered once it is back.
  if (!GameClient::Instance().IsStatusCanSendMsg(net::CSSelectLevelEventReq::kCmd)) return;
  LevelEventMgr& events = LevelMgr::Instance().Events();
  // The choice is noted before the request leaves, so that OnChoiceLost finds it noted if no
  // answer comes.
  events.OnChoiceSent(eventGid, skillIdx);
  // The two failures differ: a refusal closes the event windows, while a lost answer is handed to
  // the event manager with the id of its offer. The captured manager belongs to the LevelMgr
  // singleton, which makes it once in its constructor, so the reference stays good until the
  // answer.
  Ask(net::CSSelectLevelEventReq{static_cast<int32_t>(eventGid), skillIdx}, HandleSelectLevelEventRes,
      {.onRefused = [](const net::ProtoResult&) { IBattleUI::CloseAllEventUI(); },
       .onLost = [&events, eventGid] { events.OnChoiceLost(eventGid); }});
}

void LevelNetMsgMgr::ReportLevelRunDataReq(const BattleCore::ActorData& hero) {
  // It is sent at every hit, and each would show the tip of a lost line.
  if (BattleSys::Instance().IsClientOnly() || !GameClient::Instance().IsEntered()) return;
  // The report holds the hero's present values, not the changes since the last one, so it can be
  // understood without the reports before it.
  Tell(net::CSReportLevelRunDataReq{{.Hp = hero.HP(),
                                     .Mp = hero.MP(),
                                     .AutoReliveNum = hero.AutoReliveCnt,
                                     .Shield = hero.Shield(),
                                     .NoDeathCount = hero.NoDeathCount()}});
}

}  // namespace TzGame
