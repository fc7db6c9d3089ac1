/*
 * Offers faces and the role's equipment on two tabs. Init builds the tabs for a channel and has to
 * be called once the window is shown. A tap on a cell changes nothing here: it sends
 * IChatUI::AddInput with the link and the words to show, and the input bar takes it from there.
 */
#include "GameLogic/social/chat/ChatLinkUI.h"

#include "GameLogic/common/items/EquipItem.h"
#include "GameLogic/config/ItemConfigData.h"
#include "GameLogic/events/IChatUI.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/role/PlayerEquipData.h"
#include "GameLogic/social/chat/ChatConfigMgr.h"
#include "GameLogic/social/chat/ChatLinkParam.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/SocialTexts.h"

namespace TzGame {
namespace {

enum class EChatLinkTabType { Emoji = 1, Goods };

}  // namespace

void ChatLinkEmojiItem::Fill(const std::string& face) {
  m_richTextEmoji.text(face);
  // Link and shown words are the same, by which the input bar knows that it has nothing to
  // remember.
  click([face] { IChatUI::AddInput(face, face); });
}

void ChatLinkEmojiPage::OnCreate() {
  m_faces.fill(*this, m_scrollFaces, ChatConfigMgr::GetFaceFormats(), &ChatLinkEmojiItem::Fill);
}

void ChatLinkGoodsItem::Fill(const GoodsInfoPtr& piece) {
  m_itemEquip->RefreshData(*piece);
  m_goEquiped.show(GoodsInfo::IsWearing(piece.get()));
  click([piece] {
    // Tested at the tap and not when filling, since the cell can outlive the role.
    // BuildLinkChatInfo reads the ConfigData without a test.
    if (!CurrentRole() || piece->ConfigData() == nullptr) return;
    IChatUI::AddInput(ChatLinkParam::BuildLinkChatInfo(*piece, CurrentRole()->roleid()),
                      piece->ConfigData()->ItemName());
  });
}

void ChatLinkGoodsPage::OnCreate() {
  if (!CurrentRole()) return;
  m_goods.fill(*this, m_scrollGoods, CurrentRole()->EquipData().GetAllEquipDatas(), &ChatLinkGoodsItem::Fill);
}

void ChatLinkUI::Init(net::CS_CHAT_TYPE channel) {
  using enum net::CS_CHAT_TYPE;
  m_pages.emplace(m_tftabRoot, m_tfPages, *this);
  m_pages->BindChildPage<ChatLinkEmojiPage>(EChatLinkTabType::Emoji, TextDefine::ID_LABEL_CHAT_TAB_BIAOQING);
  if (channel != CS_CHAT_GLOBAL && channel != CS_CHAT_GLOBAL_PRIVATE) {
    m_pages->BindChildPage<ChatLinkGoodsPage>(EChatLinkTabType::Goods, TextDefine::ID_LABEL_CHAT_TAB_EQUIP);
  }
  // Opens on the faces, the one page that is bound for every channel. Pages must be bound before
  // the tabs are made.
  m_pages->CreatTab<SheetTab>(EChatLinkTabType::Emoji);
}

}  // namespace TzGame
