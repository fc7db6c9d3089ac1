// A visit to an NPC: what he says, and what he can do for the player.
#pragma once

#include <string>
#include <vector>

#include "GameLogic/ui/Cells.h"
#include "GameProto/ResDef/MenPaiNpcFuncType.h"
#include "GameProto/net/CSMenPaiSendNpcGiftRes.h"
#include "UI/social/NpcWindows.ui.h"

namespace ResDef {
struct MenPaiNpcConfig;
}

namespace TzGame {

class NpcFuncButton : public NpcFuncButton_tpl {
 public:
  void Fill(ResDef::MenPaiNpcFuncType type);
};

class MenPaiNpcTalkUI : public MenPaiNpcTalkUI_tpl {
 public:
  ModalType GetModalType() const override { return ModalType::NormalHaveClose; }

  void InitUI(uint32_t npcId);

 private:
  void OnCreate() override;
  void FillFuncs();
  void Run(ResDef::MenPaiNpcFuncType type);
  void Talk();
  void Greet();
  void AddOneMsg(const std::string& line);
  void AddThanks(uint32_t itemId, uint32_t npcId, const net::CSMenPaiSendNpcGiftRes& answer);

  const ResDef::MenPaiNpcConfig* m_npc = nullptr;
  std::vector<std::string> m_msgList;
  Cells<NpcFuncButton> m_funcs;
};

}  // namespace TzGame
