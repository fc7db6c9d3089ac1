/*
 * Keeps up to 32 raw return addresses when a stack is made, and looks up their names only when its
 * text is asked for.
 */
#include "QorProtoBase/GameError.h"

#include <execinfo.h>

#include <cstdlib>
#include <memory>

namespace {
constexpr int kDeepestStack = 32;
}

CallStack::CallStack() : m_returnAddresses(kDeepestStack) {
  m_returnAddresses.resize(backtrace(m_returnAddresses.data(), kDeepestStack));
}

std::string CallStack::ToString() const {
  const int depth = static_cast<int>(m_returnAddresses.size());
  const std::unique_ptr<char*, void (*)(void*)> lines(backtrace_symbols(m_returnAddresses.data(), depth), std::free);
  std::string text;
  // Frame 0 is the constructor itself. A failed lookup gives no text.
  for (int i = 1; lines && i < depth; ++i) text.append(lines.get()[i]).push_back('\n');
  return text;
}
