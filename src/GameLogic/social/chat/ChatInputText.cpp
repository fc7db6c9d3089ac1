/*
 * Remembers which link belongs to which name in the input field and, when encoding, walks the text
 * from left to right and swaps names for links.
 */
#include "GameLogic/social/chat/ChatInputText.h"

#include <algorithm>

namespace TzGame {

bool ChatInputText::AddLink(const std::string& name, const std::string& link) {
  if (std::ranges::count(m_links, name, &Link::name) > 0) return false;
  m_links.push_back({name, link});
  return true;
}

std::string ChatInputText::Encode(const std::string& text) {
  for (Link& link : m_links) link.isUsed = false;
  std::string encoded;
  for (std::string_view rest = text; !rest.empty();) {
    Link* link = LongestNameAt(rest);
    if (link != nullptr) link->isUsed = true;
    // Without a match a single byte is copied. In UTF-8 a whole name can't match from the middle
    // of a character, so characters stay intact.
    encoded += link != nullptr ? std::string_view(link->link) : rest.substr(0, 1);
    rest.remove_prefix(link != nullptr ? link->name.size() : 1);
  }
  // Only after the walk, since the link pointers point into m_links.
  std::erase_if(m_links, [](const Link& link) { return !link.isUsed; });
  return encoded;
}

// With 流云 and 流云扇 both linked, the text 流云扇 gives the longer. With only 流云 linked, 流云·扇 gives
// none.
ChatInputText::Link* ChatInputText::LongestNameAt(std::string_view text) {
  constexpr std::string_view kBeginsSuffix = "·";
  Link* longest = nullptr;
  for (Link& link : m_links) {
    const bool isHere = text.starts_with(link.name) && !text.substr(link.name.size()).starts_with(kBeginsSuffix);
    if (!link.isUsed && isHere && (longest == nullptr || link.name.size() > longest->name.size())) longest = &link;
  }
  return longest;
}

}  // namespace TzGame
