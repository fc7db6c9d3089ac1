// The messages that XiangYang, the world boss, hell, sweeps and emoji add to the stage flow.
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/battle/flow/WorldBossState.h"
#include "GameLogic/common/offers/SkillOfferRequests.h"
#include "GameLogic/events/IBattleUI.h"
#include "GameLogic/level/saodang/SaoDangDataMgr.h"
#include "GameLogic/level/stage/LevelEmjioDataMgr.h"
#include "GameLogic/level/stage/LevelNetMsgMgr.h"
#include "GameLogic/modes/worldboss/WorldBossDataMgr.h"
#include "GameLogic/net/Ask.h"
#include "GameLogic/scene/actor/ActorKinds.h"
#include "GameLogic/scene/actor/ActorManager.h"
#include "GameProto/net/ChapterMessages.h"
#include "GameProto/net/ExpressionMessages.h"
#include "GameProto/net/HellLevelMessages.h"
#include "GameProto/net/WorldBossMessages.h"
#include "GameProto/net/XiangYangMessages.h"

namespace TzGame {
namespace {

// The cast gives null both when nobody with this role is in the scene and when the actor is no
// GamePlayer. The emoji is dropped in either case.
void ShowEmoji(const net::CSLevelNotifyGif& emoji) {
  auto* player = dynamic_cast<GamePlayer*>(ActorManager::Instance().GetActorByRoleID(emoji.RoleID));
  if (player != nullptr) player->HandEmjio(emoji.GifID);
}

}  // namespace

// Called once from the constructor, so these handlers share the lifetime of those for the stage
// flow.
void LevelNetMsgMgr::RegModeHandles() {
  OnPush<net::CSNotifyXyRankChangeEvent>(IBattleUI::OnXYRankChgEvent);
  OnPush<net::CSItemChallengeXyNumNotify>([](const net::CSItemChallengeXyNumNotify& today) {
    // The server sends the day's total, which replaces the stored number and is not added to it.
    // The number is written first, since the refresh after it is there to show it.
    BattleSys::Instance().m_curUseHCLForXyBattle = today.DailyChallengeNum;
    IBattleUI::RefreshBuyXYFightCnt();
  });

  // The handlers keep this pointer for the whole run, so the state has to stay at the same address
  // between battles.
  WorldBossState* worldBoss = &BattleSys::Instance().WorldBoss();
  OnPush<net::CSNotifyWorldBossData>(Bind<&WorldBossState::HandWorldBossData>(worldBoss));
  OnPush<net::CSNotifyPlayerWorldBossData>(Bind<&WorldBossState::HandPlayerData>(worldBoss));
  OnPush<net::CSNotifyWorldBossActTime>(Bind<&WorldBossDataMgr::HandBossTime>(&WorldBossDataMgr::Instance()));

  OnPush<net::CSLevelNotifyGif>(ShowEmoji);
  OnPush<net::CSNotifyGifData>(Bind<&LevelEmjioDataMgr::UpdataEmjioList>(&LevelEmjioDataMgr::Instance()));
}

void LevelNetMsgMgr::ReqXYRerandQuickLearnSkill(uint32_t eventGid) {
  // The refresh function is handed over with the request, as for the re-roll in hell, which
  // differs only in its message and window.
  ReRollOffer<net::CSXyReRandQuickLearnedSkillReq>(eventGid, IBattleUI::RefreshXYQuickLearnSkill);
}

void LevelNetMsgMgr::RequestXyConfirmSelectSkill(uint32_t eventGid) {
  Ask(net::CSXyConfirmSelectSkillReq{eventGid}, [](const net::CSXyConfirmSelectSkillRes& answer) {
    // The confirmed list replaces the old one as a whole. It is stored before the window closes,
    // so whatever reacts to the closing sees the new skills.
    BattleSys::Instance().XYSkillList.assign(answer.SkillList.begin(), answer.SkillList.end());
    IBattleUI::CloseXYQuickLearnSkillUI();
  });
}

void LevelNetMsgMgr::RequestXyResetStage(uint32_t eventGid) {
  // The window closes only when the server agrees; no action of its own is given for a failure.
  Ask(net::CSXyResetStageReq{eventGid}, IBattleUI::CloseXYQuickLearnSkillUI);
}

void LevelNetMsgMgr::SendBuyXYBattleCountReq(net::XiangYangPay pay) {
  // No action is passed for the answer, so nothing is counted here. The new number of the day
  // comes with CSItemChallengeXyNumNotify.
  Ask(net::CSBuyChallengeXyNumReq{static_cast<uint8_t>(pay)});
}

void LevelNetMsgMgr::SendBuyBossBattleCountReq() { Ask(net::CSBuyBossBattleCountReq{}); }

void LevelNetMsgMgr::SendHellDoubleReq(int chapterId, ResDef::LevelDifficultType difficult) {
  Ask(net::CSHellLevelRedoubleReq{{chapterId, static_cast<int>(difficult)}});
}

void LevelNetMsgMgr::HellLevelReRandSkillReq(uint32_t eventGid) {
  ReRollOffer<net::CSHellLevelReRandSkillReq>(eventGid, IBattleUI::RefreshHellLevelLearnSkill);
}

void LevelNetMsgMgr::HellLevelConfirmSkillReq(uint32_t eventGid) {
  // Unlike the XiangYang confirmation, nothing from the answer is stored here; success just closes
  // the window.
  Ask(net::CSHellLevelConfirmSkillReq{eventGid}, IBattleUI::CloseHellLevelLearnSkillUI);
}

// Difficulty comes before the chapter here, the other way round from StartChapterReq, while the
// message still takes the chapter first.
void LevelNetMsgMgr::SendaoDangReq(ResDef::LevelDifficultType difficult, int chapterId) {
  SaoDangDataMgr& sweeps = SaoDangDataMgr::Instance();
  Ask(net::CSLevelSaoDangReq{{chapterId, static_cast<int>(difficult)}},
      Bind<&SaoDangDataMgr::HandSaoDangAward>(&sweeps),
      {.onRefused = [&sweeps](const net::ProtoResult&) { sweeps.OnSaoDangFailed(); },
       .onLost = [&sweeps] { sweeps.OnSaoDangFailed(); }});
}

}  // namespace TzGame
