// The content of a .txt, .json or .bytes file.
#pragma once

#include "Engine/Io/Bytes.h"

namespace Engine {

struct TextAsset {
  // Up to the first zero byte.
  std::string_view Text() const {
    const std::string_view all = AsText(bytes);
    return all.substr(0, all.find('\0'));
  }

  SharedBytes bytes;
};

}  // namespace Engine
