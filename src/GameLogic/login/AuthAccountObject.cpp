/*
 * Turns a reply of the account service into an AuthAccountObject, or into one that carries nothing
 * but an error code. Parse hands the JSON to ReadReply, which checks the outer fields, then the
 * service's verdict, then the login fields, and reads the account once these have passed. Replies
 * that fall short go through Incomplete, which logs the text with the login key masked.
 */
#include "GameLogic/login/AuthAccountObject.h"

#include "Engine/Frame/Log.h"
#include "GameLogic/app/DLogger.h"
#include "GameLogic/login/ServiceReply.h"
#include "QorProtoBase/Json.h"

namespace TzGame {
namespace {

// Where the value that begins here ends, or the text does.
size_t EndOfValue(std::string_view text, size_t start) {
  if (text[start] != '"') return std::min(text.find_first_of(",}", start), text.size());
  // An escape is stepped over as a pair, so an escaped quote inside the string does not end it. A
  // backslash as the last character carries end past the text, hence the min below.
  size_t end = start + 1;
  while (end < text.size() && text[end] != '"') end += text[end] == '\\' ? 2 : 1;
  return std::min(end + 1, text.size());
}

// By a scan of the text, since a reply of an unexpected form may hold the key at any depth.
std::string MaskLoginKey(std::string text) {
  constexpr std::string_view kKey = "loginkey";
  for (size_t key = text.find(kKey); key != text.npos; key = text.find(kKey, key + 1)) {
    const size_t separator = text.find_first_not_of('"', key + kKey.size());
    const size_t value = text.find_first_not_of(":= \t\r\n", separator);
    // For example "loginkey":"ab" becomes "loginkey":***. A key with nothing after it gives npos
    // and is left as it is.
    if (value != text.npos) text.replace(value, EndOfValue(text, value) - value, "***");
  }
  return text;
}

// Gives the code of the first gap in this order, or 0 when there is none: a reply that lacks both
// channelname and channeltype yields -4, not -5.
int CodeOfMissingField(const DJsonData& json) {
  if (!json.ContainsKey("uin") || !json.ContainsKey("authtime") || !json.ContainsKey("loginkey")) {
    return AuthAccountObject::kNoLoginFields;
  }
  if (!json.ContainsKey("channelname")) return AuthAccountObject::kNoChannelName;
  return json.ContainsKey("channeltype") ? 0 : AuthAccountObject::kNoChannelType;
}

AuthAccountObject ReadAccount(const DJsonData& json) {
  return {.uin = static_cast<uint32_t>(json.GetInt64DataByKey("uin")),
          .authtime = static_cast<uint32_t>(json.GetInt64DataByKey("authtime")),
          .loginkey = ServiceReply::Text(json, "loginkey"),
          .channelname = ServiceReply::Text(json, "channelname"),
          .channeltype = json.GetIntDataByKey("channeltype"),
          .createtime = ServiceReply::Decimal<uint32_t>(json.GetStringDataByKey("createtime").value_or("0")),
          .isbind = json.GetIntDataByKey("is_bind_guest") == 1,
          .regionid = json.GetIntDataByKey("regionid")};
}

AuthAccountObject Incomplete(const std::string& text, int code) {
  DLogger::Error("Deserialize auth json [{0}] failed", MaskLoginKey(text));
  return {.ret = code};
}

AuthAccountObject ReadReply(const std::string& text, const DJsonData& json) {
  if (!json.ContainsKey("ret") || !json.ContainsKey("info")) return Incomplete(text, AuthAccountObject::kUnreadable);
  // The verdict comes before the login fields are looked for, so a refusal without them keeps the
  // service's own code instead of turning into -3.
  if (const int ret = json.GetIntDataByKey("ret"); ret != 0) {
    DLogger::Error("auth server failed, Ret[{0}] Info[{1}]", ret, json.GetJsonDataObject()["info"].Text());
    return {.ret = ret};
  }
  if (const int code = CodeOfMissingField(json); code != 0) return Incomplete(text, code);

  const AuthAccountObject account = ReadAccount(json);
  Engine::Log::Plain(Format("uin is {0}", account.uin));
  return account;
}

}  // namespace

std::optional<AuthAccountObject> AuthAccountObject::Parse(const std::string& text, const DJsonData* json) {
  if (json == nullptr) {
    // It may be a reply that was cut off in the key, or a proxy's page that repeats the address with the password.
    DLogger::Error("parse json failed: {0} bytes", text.size());
    return std::nullopt;
  }
  // A GameError thrown while the fields are read ends as kUnreadable, so the caller gets a refusal
  // to report and not an exception.
  try {
    return ReadReply(text, *json);
  } catch (const GameError&) {
    return Incomplete(text, kUnreadable);
  }
}

}  // namespace TzGame
