// The messages of chapters and stages, and of the modes that are played as chapters.
#pragma once

#include <cstdint>
#include <optional>

#include "GameProto/ResDef/ChapterType.h"
#include "GameProto/ResDef/LevelDifficultType.h"
#include "GameProto/net/CSPkg.h"
#include "GameProto/net/HellLevelType.h"
#include "GameProto/net/XiangYangPay.h"
#include "QorProtoBase/Delegate.h"
#include "QorProtoBase/Singleton.h"

namespace BattleCore {
class ActorData;
}

namespace TzGame {

class LevelNetMsgMgr : public Singleton<LevelNetMsgMgr> {
 public:
  // Registers the handlers, for the whole run.
  LevelNetMsgMgr();

  // `onFailed` runs after a refusal, and when no answer comes.
  void StartChapterReq(int chapterId, ResDef::LevelDifficultType difficult, const Delegate<void()>& onFailed = {});
  // The chapter in which a mode is played.
  void StartModeReq(ResDef::ChapterType mode);
  void RequestContinueChapter();
  void QueryUnFinishBattle();
  void ReqForceReEnterStage();

  // These four answer what they have sent, for LevelMgr to send again. The first two send nothing when there is no
  // battle, or when its record is too long for a package.
  std::optional<net::CSPkg> FinStageReq();
  std::optional<net::CSPkg> SendStageFailReq();
  net::CSPkg OpenNextStage(net::HellLevelType gateType);
  net::CSPkg FinChapterReq();

  void ReliveReq(int stage, int mapId, const Delegate<void()>& onGranted, const Delegate<void()>& onFailed = {});
  void SelectLevelEventReq(uint32_t eventGid, int skillIdx);
  // A battle of which the server knows nothing reports nothing.
  void ReportLevelRunDataReq(const BattleCore::ActorData& hero);

  // The modes (LevelNetMsgMgrModes.cpp).
  void ReqXYRerandQuickLearnSkill(uint32_t eventGid);
  void RequestXyConfirmSelectSkill(uint32_t eventGid);
  void RequestXyResetStage(uint32_t eventGid);
  void SendBuyXYBattleCountReq(net::XiangYangPay pay);
  void SendBuyBossBattleCountReq();
  void SendHellDoubleReq(int chapterId, ResDef::LevelDifficultType difficult);
  void HellLevelReRandSkillReq(uint32_t eventGid);
  void HellLevelConfirmSkillReq(uint32_t eventGid);
  void SendaoDangReq(ResDef::LevelDifficultType difficult, int chapterId);

 private:
  static void RegModeHandles();
};

}  // namespace TzGame
