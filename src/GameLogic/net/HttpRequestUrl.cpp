#include "GameLogic/net/HttpRequestUrl.h"

#include "Engine/Io/Digest.h"
#include "QorProtoBase/Format.h"

namespace TzGame {
namespace {

// The form that the services expect: a plus for a blank, lower-case digits, and "*()" left alone.
std::string Escape(std::string_view text) {
  constexpr std::string_view kReserved = R"(@&;:<>=?/\!#%+$,{}|^[]`'")";
  std::string escaped;
  for (const uint8_t byte : AsBytes(text)) {
    const auto character = static_cast<char>(byte);
    if (character == ' ') {
      escaped += '+';
    } else if (byte < ' ' || byte > '~' || kReserved.find(character) != kReserved.npos) {
      escaped += '%' + Engine::Digest::ToHex({&byte, 1});
    } else {
      escaped += character;
    }
  }
  return escaped;
}

}  // namespace

void HttpRequestUrl::AddParam(std::string_view name, std::string_view val) {
  if (!m_params.empty()) m_params += '&';
  m_params += Format("{0}={1}", Escape(name), Escape(val));
}

}  // namespace TzGame
