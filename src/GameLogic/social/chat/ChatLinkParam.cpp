/*
 * Writes a piece of equipment as a link text and reads such a text back. BuildLinkChatInfo makes
 * the text when a piece is put into a message. InitParam takes it apart again for the rich text,
 * after which GetText gives the visible name and LinkOnClick asks the server for the piece. NameIn
 * uses the same reading to find the name for the input field.
 */
#include "GameLogic/social/chat/ChatLinkParam.h"

#include "GameLogic/common/items/EquipItem.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/config/ItemConfigData.h"
#include "GameLogic/net/Ask.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameProto/net/CSItemDetailReq.h"
#include "GameProto/net/CSItemDetailRes.h"
#include "QorProtoBase/Format.h"
#include "QorProtoBase/Text.h"

namespace TzGame {
namespace {

constexpr uint8_t kFirstColouredQuality = 2;

std::vector<std::string> PartsOf(std::string_view link) {
  // The brackets become separators too: "[1|流云扇|17|5|0|42]" gives six parts and an empty one at
  // each end, which are erased. An empty name is erased as well, which leaves five parts and so no
  // link.
  std::vector<std::string> parts = Split(ReplaceAll(ReplaceAll(link, "[", "|"), "]", "|"), '|');
  std::erase(parts, "");
  return parts;
}

void ShowPieceOf(uint64_t ownerId, uint32_t pieceId) {
  Ask(net::CSItemDetailReq{ownerId, pieceId}, [ownerId](const net::CSItemDetailRes& answer) {
    GoodsInfo piece;
    piece.UpdateData(answer.ItemDetail);
    EquipItem::CommonClickFunc(piece, {.isOtherPlayer = !ActorHelper::IsSelfRoleId(ownerId)});
  });
}

}  // namespace

// The piece must have its ConfigData, which is read without a test. The owner's id is split into
// two halves of 32 bits: 4294967338 is written as 1 and 42.
std::string ChatLinkParam::BuildLinkChatInfo(const GoodsInfo& piece, uint64_t ownerId) {
  const bool isEquip = GoodsInfo::IsEquip(&piece);
  const auto quality = static_cast<uint8_t>(isEquip ? piece.EquipQuality() : piece.ConfigData()->Quality());
  return Format("[{0:D1}|{1}|{2}|{3}|{4}|{5}]", static_cast<int>(LinkType::Goods), piece.ConfigData()->ItemName(),
                piece.ItemGID(), quality, ownerId >> 32, static_cast<uint32_t>(ownerId));
}

std::string ChatLinkParam::NameIn(const std::string& text) {
  ChatLinkParam link;
  if (text.starts_with('[') && text.ends_with(']')) link.InitParam(text, {});
  return link.m_desc;
}

void ChatLinkParam::InitParam(const std::string& strFormat, const std::any& /*parmValue*/) {
  const std::vector<std::string> parts = PartsOf(strFormat);
  // Type, name and four numbers make six parts. A face such as "[微笑]" has one and is turned away
  // here.
  if (parts.size() != 2 + m_params.size()) return;
  const auto type = ParseNumber<uint8_t>(parts[0]);
  std::array<int64_t, 4> params{};
  for (size_t i = 0; i < params.size(); ++i) {
    const auto number = ParseNumber<int64_t>(parts[2 + i]);
    if (!type || !number) return;
    params[i] = *number;
  }
  // The members are set only after every number has been read, so a broken text leaves the link
  // empty rather than half filled.
  m_linkType = static_cast<LinkType>(*type);
  m_desc = parts[1];
  m_params = params;
}

std::string ChatLinkParam::GetText() {
  if (m_linkType != LinkType::Goods) return "";
  const std::string text = "[" + m_desc + "]";
  const auto quality = static_cast<uint64_t>(m_params[1]);
  // Qualities 0 and 1 keep the colour of the surrounding text; a piece of quality 5 gets its own.
  return quality < kFirstColouredQuality
             ? text
             : UICommonCfg::GetColorDesc(text, static_cast<ResDef::ColorQuality>(static_cast<uint8_t>(quality)));
}

void ChatLinkParam::LinkOnClick() {
  if (m_linkType != LinkType::Goods) return;
  // Puts the halves together again: 1 and 42 give 4294967338, and 0 and 42 give 42.
  const uint64_t ownerId = static_cast<uint64_t>(m_params[2]) << 32 | static_cast<uint64_t>(m_params[3]);
  ShowPieceOf(ownerId, static_cast<uint32_t>(m_params[0]));
}

}  // namespace TzGame
