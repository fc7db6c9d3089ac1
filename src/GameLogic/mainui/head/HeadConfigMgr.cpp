/*
 * Looks up rows for heads, head frames and chat frames, by key where the caller has one and
 * otherwise by walking the table for the first match. Every lookup returns null for a miss, and
 * the effect lookup turns that into None.
 */
#include "GameLogic/mainui/head/HeadConfigMgr.h"

#include "GameProto/ResDef/GoodsConfig.h"
#include "GameProto/ResDef/GoodsFuncType.h"
#include "GameProto/Table.h"

namespace TzGame {

const ResDef::HeadConfig* HeadConfigMgr::GetHeadCfg(uint64_t key) const {
  // The shift yields the id and the narrowing cast keeps the lower half: head 5 with sex 1 is key
  // 0x500000001, which splits into 5 and 1.
  return Table<ResDef::HeadConfig>().Find(static_cast<int32_t>(key >> 32), static_cast<uint32_t>(key));
}

const ResDef::HeadFrameConfig* HeadConfigMgr::GetHeadFrameCfg(int frameId) const {
  return Table<ResDef::HeadFrameConfig>().Find(frameId);
}

const ResDef::ChatFrameConfig* HeadConfigMgr::GetChatFrameCfg(int frameId) const {
  return Table<ResDef::ChatFrameConfig>().Find(frameId);
}

const ResDef::ChatFrameConfig* HeadConfigMgr::GetChatSelfDefaultFrameCfg(Speaker speaker) const {
  for (const ResDef::ChatFrameConfig& frame : Table<ResDef::ChatFrameConfig>()) {
    if (frame.ActiveType == 0 && frame.SelfDefaultFrame == (speaker == Speaker::Self ? 1 : 0)) return &frame;
  }
  return nullptr;
}

const ResDef::HeadFrameConfig* HeadConfigMgr::GetHeadFrameCfgByItemId(int itemId) const {
  for (const ResDef::HeadFrameConfig& frame : Table<ResDef::HeadFrameConfig>()) {
    if (frame.ActiveCondition.ArrConditionParam[0] == itemId) return &frame;
  }
  return nullptr;
}

CommonEffectID HeadConfigMgr::GetFrameEffectOfItem(uint32_t itemId) const {
  const ResDef::GoodsConfig* goods = Table<ResDef::GoodsConfig>().Find(itemId);
  // The order matters: goods is tested before its fields are read. The parameter only has to be
  // above 0; the frame itself is found by the item's id.
  const bool unlocksFrame = goods && ResDef::GoodsFuncType::GOODS_FUNCTYPE_HEAD_FRAME == goods->Func.FuncValue &&
                            goods->Func.ArrFuncParam[0] > 0;
  const ResDef::HeadFrameConfig* frame = unlocksFrame ? GetHeadFrameCfgByItemId(static_cast<int>(itemId)) : nullptr;
  return frame ? static_cast<CommonEffectID>(frame->EffectID) : CommonEffectID::None;
}

}  // namespace TzGame
