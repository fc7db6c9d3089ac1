// A link in a chat text: the type, a description and four numbers, as in "[1|流云扇|17|5|0|42]". A tap shows what it
// means; now that is always a piece of equipment, as its owner's server record has it.
#pragma once

#include <array>
#include <cstdint>

#include "GameBase/ui/RichTextCfgHelper.h"

namespace TzGame {

class GoodsInfo;

enum class LinkType : uint8_t { Goods = 1 };

class ChatLinkParam : public IQorLinkParam {
 public:
  static std::string BuildLinkChatInfo(const GoodsInfo& piece, uint64_t ownerId);

  // What the link is called; empty if the text is none.
  static std::string NameIn(const std::string& text);

  // A text that is no such link leaves it empty.
  void InitParam(const std::string& strFormat, const std::any& parmValue) override;
  std::string GetText() override;
  void LinkOnClick() override;

 private:
  LinkType m_linkType{};
  std::string m_desc;
  // The piece's id in the bag, its quality, and the halves of its owner's id.
  std::array<int64_t, 4> m_params{};
};

class ChatLinkParamCreator : public IQorLinkParamCreator {
 public:
  std::shared_ptr<IQorLinkParam> CreateParam() override { return std::make_shared<ChatLinkParam>(); }
};

}  // namespace TzGame
