// The requests of the sect. Their answers only tell the player; what they change arrives by the pushes of
// MenPaiDataMgr, before the answer.
#pragma once

#include <cstdint>

#include "GameProto/net/XiuLianType.h"
#include "QorProtoBase/Delegate.h"
#include "QorProtoBase/Singleton.h"

namespace TzGame {

class MenPaiNetMsgMgr : public Singleton<MenPaiNetMsgMgr> {
 public:
  void JoinMenPaiReq(uint32_t menPaiId);
  void LeaveMenPaiReq();
  void MenPaiDonateReq(uint8_t donateType);
  void MenPaiUpOfficeReq(uint32_t officeLv);
  // The daily salary.
  void MenPaiGetOfficeAwardReq();

  // One below the role's office is put to the player, who may take his own office's instead.
  void MenPaiStartTaskReq(uint32_t taskId);
  // The task begins anew after its rewards, unless there is something else to do then.
  void MenPaiFinishTaskReq(uint32_t taskId, const Delegate<void()>& onFinished = {});

  void MenPaiStartXiuLianReq(net::XiuLianType type);
  void MenPaiFinishXiuLianReq();

  void MenPaiSendNpcGiftReq(uint32_t itemId, uint32_t npcId);
  void MenPaiNpcTalkReq(uint32_t npcId);
  void MenPaiNpcQingAnReq(uint32_t npcId);
  void XiaLvMakeReq(uint32_t npcId);
  // The partner window hears of every answer, a refusal too.
  void XiaLvShuangXiuReq(uint32_t npcId);
  void XiaLvRmvReq(uint32_t npcId);

  // The options count from 1. MenPaiDataMgr shows the rewards.
  void RequestEncouterAward(uint32_t encounterId, uint32_t optionId);
};

}  // namespace TzGame
