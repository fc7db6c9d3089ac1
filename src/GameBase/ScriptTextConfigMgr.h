// The texts that labels of templates show by id, with their colour ids turned into colour tags.
#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <unordered_map>

#include "QorProtoBase/Singleton.h"
#include "QorProtoBase/Text.h"

namespace TzGame {

class ScriptTextConfigMgr : public Singleton<ScriptTextConfigMgr> {
 public:
  ScriptTextConfigMgr() { LoadConfig(); }

  // Replaces the texts, and adds to or replaces the colours.
  void LoadConfig();
  // None for an unknown id.
  OptionalText GetText(int strID) const;
  // "<cid=3>text</cid>" becomes "<color=#RRGGBB>text</color>", or the bare text for an unknown colour.
  std::string DoFormatColor(std::string_view content) const;

 private:
  std::unordered_map<int, std::string> m_texts;
  std::unordered_map<uint32_t, std::string> m_colors;
};

}  // namespace TzGame
