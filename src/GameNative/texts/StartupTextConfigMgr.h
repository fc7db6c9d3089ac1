// The texts of the start-up screens. They are built into the package, since no bundle can be read that early.
#pragma once

#include <span>
#include <string>
#include <unordered_map>

#include "GameNative/texts/StartupTextDefine.h"
#include "GameNative/texts/TextConfigItem.h"
#include "QorProtoBase/Format.h"
#include "QorProtoBase/Singleton.h"

namespace TzGame {

class StartupTextConfigMgr : public Singleton<StartupTextConfigMgr> {
 public:
  StartupTextConfigMgr();

  const TextConfigItem* GetTextConfigs(int textId) const;
  // As it stands in the table; empty for an unknown id.
  std::string GetText(int textId) const;
  // Formatted, with "\n" as a line break; empty, with an error, unless the row takes exactly so many arguments.
  std::string GetText(int textId, std::span<const FormatArg> args) const;

 private:
  std::unordered_map<int, TextConfigItem> m_TextConfigs;
};

template <class... Args>
std::string StartupText(StartupTextDefine textId, const Args&... args) {
  const StartupTextConfigMgr& texts = StartupTextConfigMgr::Instance();
  if constexpr (sizeof...(args) == 0) {
    return texts.GetText(textId);
  } else {
    const FormatArg list[] = {FormatArg(args)...};
    return texts.GetText(textId, list);
  }
}

}  // namespace TzGame
