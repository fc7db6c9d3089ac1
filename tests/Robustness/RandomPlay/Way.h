// The steps since the player was last at home, as the viewer can play them again. Whatever ends the program by force, a
// hang too, prints them first.
#pragma once

#include <deque>
#include <string>

namespace TzGame {

class Way {
 public:
  explicit Way(std::string start);

  void Begin() { m_steps.clear(); }
  void Add(const std::string& step);
  std::string AsCommand() const;

 private:
  std::string m_start;
  std::deque<std::string> m_steps;
};

}  // namespace TzGame
