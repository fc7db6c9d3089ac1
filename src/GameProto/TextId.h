// The id of a text: TextDefine::ID_..., or the bare number that a table's row holds.
#pragma once

namespace TzGame {

struct TextId {
  constexpr TextId(int number = 0) : value(number) {}

  friend constexpr bool operator==(TextId, TextId) = default;

  int value;
};

}  // namespace TzGame
