#include "GameLogic/social/npc/MenPaiEncouterUI.h"

#include <algorithm>

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/config/ItemConfigDataMgr.h"
#include "GameLogic/events/IMenPaiUI.h"
#include "GameLogic/social/menpai/MenPaiCfgMgr.h"
#include "GameLogic/social/menpai/MenPaiDataMgr.h"
#include "GameLogic/social/menpai/MenPaiNetMsgMgr.h"
#include "QorProtoBase/Find.h"
#include "QorProtoBase/Format.h"

namespace TzGame {

// When a choice costs both, the currency's amount stands beside the item's picture.
void EncouterOptionBtn::InitOptionBtn(const ResDef::MenPaiQiYuOption& option) {
  const bool isFree = option.NeedMoneyCnt == 0 && option.NeedItemCnt == 0;
  m_textOption.text(option.Desc);
  m_textOptionFull.text(option.Desc);
  m_textOption.show(!isFree);
  m_textOptionFull.show(isFree);
  m_goCost.show(!isFree);
  m_textOptionNum.text("X" + ShortCount(option.NeedMoneyCnt != 0 ? option.NeedMoneyCnt : option.NeedItemCnt));
  if (option.NeedItemCnt != 0) {
    if (const ItemConfigData* item = ItemConfigDataMgr::Instance().GetItemConfig(option.NeedItemID)) {
      m_imgOption.sprite(item->IconName());
    }
  } else if (!isFree) {
    m_imgOption.sprite(UICommonCfg::GetCurrencyIconName(option.NeedMoneyType));
  }
}

void MenPaiEncouterUI::OnCreate() {
  m_btnClose.click([this] { Close(); });
  // The options count from 1.
  m_itemOptionOne->click([this] { Choose(1); });
  m_itemOptionTwo->click([this] { Choose(2); });
  AddUIEvent(IMenPaiUI::OnMenPaiEncouterChanged, [this] { ShowEncouter(); });
}

void MenPaiEncouterUI::ShowEncouter() {
  auto open = MenPaiDataMgr::Instance().GetUnFinishEncouterList();
  std::erase_if(open, [](const net::CSMenPaiQiYuEntry& entry) {
    return Table<ResDef::MenPaiQiYuConfig>().Get(entry.QiYuID) == nullptr;
  });
  m_shownId = open.empty() ? 0 : open.front().QiYuID;
  if (open.empty()) return Close();
  Fill(*Table<ResDef::MenPaiQiYuConfig>().Find(m_shownId), open.size());
}

void MenPaiEncouterUI::Fill(const ResDef::MenPaiQiYuConfig& encounter, size_t openCount) {
  const auto* npc = Table<ResDef::MenPaiNpcConfig>().Find(encounter.NpcID);
  m_imgRoleImg.show(npc != nullptr);
  m_goNobody.show(npc == nullptr);
  if (npc != nullptr) m_imgRoleImg.sprite(npc->IconName);
  m_textEcnouterTxt.text(encounter.Dialogue);
  m_goCount.show(openCount > 1);
  m_textEncouterCount.text(Format("1/{0}", openCount));
  m_itemOptionOne->InitOptionBtn(encounter.Options[0]);
  m_itemOptionTwo->InitOptionBtn(encounter.Options[1]);
}

// One that has expired meanwhile gives way to the next, which the player has not read yet.
void MenPaiEncouterUI::Choose(uint32_t optionId) {
  const auto open = MenPaiDataMgr::Instance().GetUnFinishEncouterList();
  if (FindIn(open, &net::CSMenPaiQiYuEntry::QiYuID, m_shownId) == nullptr) return ShowEncouter();
  MenPaiNetMsgMgr::Instance().RequestEncouterAward(m_shownId, optionId);
}

}  // namespace TzGame
