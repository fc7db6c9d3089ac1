// What can be put into a chat text besides words: faces, and pieces of equipment to show around.
#pragma once

#include <optional>

#include "GameLogic/role/GoodsInfo.h"
#include "GameLogic/ui/RecycledCells.h"
#include "GameLogic/ui/SwitchPageMgr.h"
#include "GameProto/net/CS_CHAT_TYPE.h"
#include "UI/social/ChatUI.ui.h"

namespace TzGame {

class ChatLinkEmojiItem : public ChatLinkEmojiItem_tpl {
 public:
  void Fill(const std::string& face);
};

class ChatLinkGoodsItem : public ChatLinkGoodsItem_tpl {
 public:
  void Fill(const GoodsInfoPtr& piece);
};

class ChatLinkEmojiPage : public ChatLinkEmojiPage_tpl {
  void OnCreate() override;

  RecycledCells<ChatLinkEmojiItem> m_faces;
};

class ChatLinkGoodsPage : public ChatLinkGoodsPage_tpl {
  void OnCreate() override;

  RecycledCells<ChatLinkGoodsItem> m_goods;
};

class ChatLinkUI : public ChatLinkUI_tpl {
 public:
  ModalType GetModalType() const override { return ModalType::TransparentHaveClose; }

  // Equipment can't be shown to other worlds.
  void Init(net::CS_CHAT_TYPE channel);

 private:
  std::optional<SwitchPageMgr> m_pages;
};

}  // namespace TzGame
