// The stand-in's own log, on the standard error stream.
#pragma once

#include <cstdio>

#include "QorProtoBase/Format.h"

namespace StandIn {

template <class... Args>
void Log(std::string_view message, const Args&... args) {
  std::fprintf(stderr, "stand-in: %s\n", Format(message, args...).c_str());
}

}  // namespace StandIn
