// The tables of heads, head frames and chat frames. A miss is silent.
#pragma once

#include "GameLogic/ui/effects/CommonEffectID.h"
#include "GameProto/ResDef/ChatFrameConfig.h"
#include "GameProto/ResDef/HeadConfig.h"
#include "GameProto/ResDef/HeadFrameConfig.h"
#include "QorProtoBase/Singleton.h"

namespace TzGame {

class HeadConfigMgr : public Singleton<HeadConfigMgr> {
 public:
  // The key has the head's id above and its sex below.
  const ResDef::HeadConfig* GetHeadCfg(uint64_t key) const;
  const ResDef::HeadFrameConfig* GetHeadFrameCfg(int frameId) const;
  const ResDef::ChatFrameConfig* GetChatFrameCfg(int frameId) const;
  enum class Speaker { Other, Self };
  // Around the messages of a player who has no chat frame.
  const ResDef::ChatFrameConfig* GetChatSelfDefaultFrameCfg(Speaker speaker) const;
  // The first frame that the item unlocks.
  const ResDef::HeadFrameConfig* GetHeadFrameCfgByItemId(int itemId) const;
  // What item cells play over goods that unlock a frame; None for all other items.
  CommonEffectID GetFrameEffectOfItem(uint32_t itemId) const;
};

}  // namespace TzGame
