// What Files::Write throws when the disk is full, or the user's share of it.
#pragma once

#include "QorProtoBase/GameError.h"

namespace Engine {

class NoRoomError : public GameError {
 public:
  using GameError::GameError;
};

}  // namespace Engine
