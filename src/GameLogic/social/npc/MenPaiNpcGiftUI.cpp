#include "GameLogic/social/npc/MenPaiNpcGiftUI.h"

#include <algorithm>

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/rewards/RewardItem.h"
#include "GameLogic/config/ItemConfigDataMgr.h"
#include "GameLogic/events/IActorLogicEvent.h"
#include "GameLogic/events/IMenPaiLogic.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameLogic/social/menpai/MenPaiCfgMgr.h"
#include "GameLogic/social/menpai/MenPaiNetMsgMgr.h"
#include "GameLogic/social/menpai/MenPaiSys.h"
#include "GameLogic/social/npc/NpcFigure.h"
#include "GameProto/texts/SocialTexts.h"

namespace TzGame {
namespace {

std::vector<ResDef::MenPaiNpcGiftConfig> GiftsByItem() {
  const auto offered = MenPaiCfgMgr::GetOfferedNpcGifts();
  std::vector<ResDef::MenPaiNpcGiftConfig> gifts(offered.begin(), offered.end());
  std::ranges::sort(gifts, {}, &ResDef::MenPaiNpcGiftConfig::ItemID);
  return gifts;
}

}  // namespace

void NpcGiftCell::Fill(const ResDef::MenPaiNpcGiftConfig& gift, bool isSelected) {
  m_itemReward->InitItem(gift.ItemID, static_cast<int>(ActorHelper::GetItemNum(gift.ItemID)),
                         ResDef::BootyItemType::BOOTY_ITEM_TYPE_GOODS);
  if (const ItemConfigData* item = ItemConfigDataMgr::Instance().GetItemConfig(gift.ItemID)) {
    m_textName.text(item->ItemName());
  }
  m_textGiftDesc.text(Tr(TextDefine::ID_LABEL_MENPAI_GIFT_DESC, gift.HaoGanDu));
  m_goSelect.show(isSelected);
}

void MenPaiNpcGiftUI::OnCreate() {
  m_btnClose.click([this] { Close(); });
  m_btnBack.click([this] { Close(); });
  m_btnSend.click([this] { Send(); });
}

void MenPaiNpcGiftUI::InitUI(uint32_t npcId) {
  m_npc = Table<ResDef::MenPaiNpcConfig>().Get(npcId);
  if (m_npc == nullptr) return;
  m_textName.text(m_npc->Name);
  m_itemFigure->Fill(*m_npc);
  const auto gifts = GiftsByItem();
  m_selectItemId = gifts.empty() ? 0 : gifts.front().ItemID;
  live([this] { m_itemFigure->FillFavour(m_npc->NpcID); }, IMenPaiLogic::OnMenPaiNpcDataChange);
  live([this] { FillGifts(); }, IActorLogicEvent::OnMainPlayerEquipChange);
}

void MenPaiNpcGiftUI::FillGifts() {
  m_gifts.fill(*this, m_hlayGifts, GiftsByItem(), [this](NpcGiftCell& cell, const ResDef::MenPaiNpcGiftConfig& gift) {
    cell.Fill(gift, gift.ItemID == m_selectItemId);
    cell.click([this, itemId = gift.ItemID] {
      m_selectItemId = itemId;
      FillGifts();
    });
  });
  if (const ItemConfigData* item = ItemConfigDataMgr::Instance().GetItemConfig(m_selectItemId)) {
    m_textFuncDesc.text(item->Desc());
  }
}

void MenPaiNpcGiftUI::Send() {
  if (m_npc == nullptr || m_selectItemId == 0) return;
  if (!MenPaiSys::Instance().CheckTakesGift(m_npc->NpcID)) return;
  if (!MenPaiSys::Instance().CheckHasGift(m_selectItemId, TextDefine::ID_TIPS_MENPAI_NO_GIFT_NUM)) return;
  MenPaiNetMsgMgr::Instance().MenPaiSendNpcGiftReq(m_selectItemId, m_npc->NpcID);
}

}  // namespace TzGame
