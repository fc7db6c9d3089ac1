// The one exception that steers the game; it is caught where a frame callback, a packet or a UI event ends.
#pragma once

#include <stdexcept>
#include <string>
#include <vector>

// The calls that led to the place where it was made.
class CallStack {
 public:
  CallStack();
  // One line a call, "program(+0x1234)"; addr2line turns those into files and lines.
  std::string ToString() const;

 private:
  std::vector<void*> m_returnAddresses;
};

class GameError : public std::runtime_error {
 public:
  explicit GameError(const std::string& message) : std::runtime_error(message) {}
  std::string Stack() const { return m_stack.ToString(); }

 private:
  CallStack m_stack;
};
