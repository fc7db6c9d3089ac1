// The sect's rules that several windows share: its red points, leaving it, what an NPC's buttons do, and the words of
// its log.
#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "GameLogic/app/TextConfigMgr.h"
#include "GameProto/ResDef/MenPaiNpcFuncType.h"
#include "QorProtoBase/Singleton.h"

namespace net {
struct CSMenPaiEventEntry;
}

namespace TzGame {

class MenPaiSys : public Singleton<MenPaiSys> {
 public:
  // Whether a tap there gains something now.
  bool CheckTaskRedPoint() const;
  bool CheckXiuLianRedPoint() const;
  bool CheckFengluRedPoint() const;
  bool CheckGongfaRedPoint() const;
  bool CheckDonateRedPoint() const;
  // The sect's button on the home screen.
  bool CheckMainRedPoint() const;

  // Asks first, since it may cost contribution.
  void ReqLeaveMenPai();
  void RunNpcFunc(uint32_t npcId, ResDef::MenPaiNpcFuncType type);

  // An event of the log in words; a joining is greeted by every NPC.
  std::vector<std::string> GetEventString(const net::CSMenPaiEventEntry& event, bool colourNpcName) const;
  // One of the lines that an NPC says at a talk or a greeting; empty without any.
  std::string GetEventString(uint32_t npcId, ResDef::MenPaiNpcFuncType type) const;

  bool IsMaxOffLv(uint32_t menPaiId, uint32_t officeLv) const;
  bool IsSelfMaxOffLv() const;
  bool IsNpcHaoGanMax(uint32_t npcId) const;
  // Whether he takes another gift today.
  bool CheckSendGiftCnt(uint32_t npcId) const;
  // The same, and if not, the player is told.
  bool CheckTakesGift(uint32_t npcId) const;
  // Whether the role holds that gift. If not, he is offered to buy it, or told that it is missing.
  bool CheckHasGift(uint32_t itemId, TextId missing) const;
  // Whether he holds any of the gifts; the first of them stands for all that are missing.
  bool CheckCanGiveGift(uint32_t npcId) const;
};

}  // namespace TzGame
