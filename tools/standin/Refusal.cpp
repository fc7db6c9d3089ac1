#include "standin/Refusal.h"

#include "GameProto/ResDef/TextConfig.h"
#include "GameProto/Table.h"
#include "QorProtoBase/Format.h"
#include "QorProtoBase/Text.h"
#include "standin/Words.h"

namespace StandIn {

// A parameter holds few bytes, so the text of Refusal::InOwnWords joins several.
net::ProtoResult Reason::AsResult() const {
  constexpr size_t kParamCount = 4;
  constexpr size_t kParamBytes = 60;  // and one more character
  net::ProtoResult result = {.Ret = textId};
  if (textId != static_cast<int>(Refusal::InOwnWords)) return result;

  const std::string text = Translated(words);
  size_t position = 0;
  while (result.Params.size() < kParamCount) {
    const size_t start = position;
    while (position < text.size() && position - start < kParamBytes) NextCodePoint(text, position);
    result.Params.push_back(text.substr(start, position - start));
  }
  return result;
}

std::string Reason::AsText() const {
  if (textId == static_cast<int>(Refusal::InOwnWords)) return words;
  const ResDef::TextConfig* text = Table<ResDef::TextConfig>().Get(textId);
  return text != nullptr ? text->Content : std::to_string(textId);
}

Reason NeedsRoleLevel(int64_t level) { return Format("角色达到{0}级后方可进行", level); }

void Refuse(const Reason& reason) { throw reason; }

}  // namespace StandIn
