// Turns what stands in the chat's input field into what is sent. The field shows a linked item by its name.
#pragma once

#include <string>
#include <vector>

namespace TzGame {

class ChatInputText {
 public:
  // False when that name is linked already.
  bool AddLink(const std::string& name, const std::string& link);
  void Clear() { m_links.clear(); }

  // Each linked name becomes its link once, where it first stands and is not followed by "·". Links whose names the
  // player has erased are forgotten.
  std::string Encode(const std::string& text);

 private:
  struct Link {
    std::string name;
    std::string link;
    bool isUsed = false;
  };

  Link* LongestNameAt(std::string_view text);

  std::vector<Link> m_links;
};

}  // namespace TzGame
