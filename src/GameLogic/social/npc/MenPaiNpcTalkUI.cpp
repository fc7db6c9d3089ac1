#include "GameLogic/social/npc/MenPaiNpcTalkUI.h"

#include "GameLogic/events/IMenPaiLogic.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/social/menpai/MenPaiCfgMgr.h"
#include "GameLogic/social/menpai/MenPaiDataMgr.h"
#include "GameLogic/social/menpai/MenPaiSys.h"
#include "GameLogic/social/menpai/SlidingLog.h"
#include "GameLogic/social/npc/NpcFigure.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/net/CSMenPaiEventEntry.h"
#include "GameProto/net/MenPaiEventType.h"
#include "GameProto/texts/SocialTexts.h"

namespace TzGame {

using enum ResDef::MenPaiNpcFuncType;
using ResDef::MenPaiNpcFuncType;

namespace {

bool Calls(MenPaiNpcFuncType type) {
  if (type == MENPAI_NPC_FUNC_TYPE_GONGFA) return MenPaiSys::Instance().CheckGongfaRedPoint();
  return type == MENPAI_NPC_FUNC_TYPE_QINGAN && MenPaiDataMgr::Instance().IsCanQingAn();
}

}  // namespace

void NpcFuncButton::Fill(MenPaiNpcFuncType type) {
  if (const auto* func = Table<ResDef::MenPaiNpcFuncConfig>().Get(type)) {
    m_imgIcon.sprite(func->Icon);
    m_textName.text(func->Name);
  }
  m_goRed.show(Calls(type));
}

void MenPaiNpcTalkUI::OnCreate() {
  m_btnClose.click([this] { Close(); });
  AddUIEvent(IMenPaiLogic::OnSendNpcGiftSucc, Bind<&MenPaiNpcTalkUI::AddThanks>(this));
}

void MenPaiNpcTalkUI::InitUI(uint32_t npcId) {
  m_npc = Table<ResDef::MenPaiNpcConfig>().Get(npcId);
  if (m_npc == nullptr) return;
  m_textName.text(m_npc->Name);
  m_itemFigure->Fill(*m_npc);
  m_textDesc.text(m_npc->Desc);
  live([this] { m_itemFigure->FillFavour(m_npc->NpcID); }, IMenPaiLogic::OnMenPaiNpcDataChange);
  live([this] { FillFuncs(); }, IMenPaiLogic::OnMenPaiNpcDataChange, IMenPaiLogic::OnMenPaiRedChange);
}

void MenPaiNpcTalkUI::FillFuncs() {
  std::vector<MenPaiNpcFuncType> funcs;
  for (const uint32_t number : m_npc->FuncBtn) {
    const auto type = static_cast<MenPaiNpcFuncType>(number);
    const bool isForThisRole = type != MENPAI_NPC_FUNC_TYPE_XIALV || !CurrentRole() ||
                               MenPaiCfgMgr::SuitsAsPartner(*m_npc, CurrentRole()->BodyType());
    if (number != 0 && isForThisRole) funcs.push_back(type);
  }
  m_funcs.fill(*this, m_hlayFuncs, funcs, [this](NpcFuncButton& button, MenPaiNpcFuncType type) {
    button.Fill(type);
    button.click([this, type] { Run(type); });
  });
}

void MenPaiNpcTalkUI::Run(MenPaiNpcFuncType type) {
  if (type == MENPAI_NPC_FUNC_TYPE_TALK) return Talk();
  if (type == MENPAI_NPC_FUNC_TYPE_QINGAN) return Greet();
  MenPaiSys::Instance().RunNpcFunc(m_npc->NpcID, type);
}

// He goes on talking for a while after the server has stopped counting.
void MenPaiNpcTalkUI::Talk() {
  if (!MenPaiDataMgr::Instance().IsCanTalk(m_npc->NpcID)) return Tip(TextDefine::ID_TIPS_MENPAI_TALK_CNT_LIMIT);
  AddOneMsg(MenPaiSys::Instance().GetEventString(m_npc->NpcID, MENPAI_NPC_FUNC_TYPE_TALK));
  MenPaiSys::Instance().RunNpcFunc(m_npc->NpcID, MENPAI_NPC_FUNC_TYPE_TALK);
  MenPaiDataMgr::Instance().CountNpcTalk(m_npc->NpcID);
}

void MenPaiNpcTalkUI::Greet() {
  if (!MenPaiDataMgr::Instance().IsCanQingAn()) return Tip(TextDefine::ID_LABEL_MENPAI_CAN_NOT_QINGAN);
  AddOneMsg(MenPaiSys::Instance().GetEventString(m_npc->NpcID, MENPAI_NPC_FUNC_TYPE_QINGAN));
  MenPaiSys::Instance().RunNpcFunc(m_npc->NpcID, MENPAI_NPC_FUNC_TYPE_QINGAN);
}

void MenPaiNpcTalkUI::AddOneMsg(const std::string& line) {
  m_msgList.push_back(line);
  m_goQuiet.show(false);
  m_itemLog->Fill(m_msgList);
}

void MenPaiNpcTalkUI::AddThanks(uint32_t itemId, uint32_t npcId, const net::CSMenPaiSendNpcGiftRes& answer) {
  const net::CSMenPaiEventEntry gift = {
      .MenPaiEventType = static_cast<uint32_t>(net::MenPaiEventType::MENPAI_EVENT_NPC_GIFT),
      .Param1 = npcId,
      .Param2 = itemId,
      .BootyList = answer.BootyList};
  for (const std::string& line : MenPaiSys::Instance().GetEventString(gift, /*colourNpcName=*/false)) AddOneMsg(line);
}

}  // namespace TzGame
