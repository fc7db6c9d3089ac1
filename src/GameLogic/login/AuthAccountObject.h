// One reply of the account service.
#pragma once

#include <cstdint>
#include <optional>
#include <string>

namespace TzGame {

class DJsonData;

struct AuthAccountObject {
  // The client's own codes, for replies that lack something.
  static constexpr int kUnreadable = -2;
  static constexpr int kNoLoginFields = -3;
  static constexpr int kNoChannelName = -4;
  static constexpr int kNoChannelType = -5;

  // None when the text was no JSON. What is wrong is logged, without the login key.
  static std::optional<AuthAccountObject> Parse(const std::string& text, const DJsonData* json);

  int ret = 0;  // unless it is 0, no other field is set
  uint32_t uin = 0;
  uint32_t authtime = 0;
  std::string loginkey = {};
  std::string channelname = {};
  int channeltype = 0;
  uint32_t createtime = 0;
  bool isbind = false;  // a guest account that has been bound to a real one
  int regionid = 0;
};

}  // namespace TzGame
