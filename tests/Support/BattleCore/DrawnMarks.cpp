/*
 * Pulls the size and reach of warning marks out of the text of Effects.ui: ReadDrawnMarks finds
 * the objects with their area lines, and NumberAfter picks single numbers from such a line or
 * falls back to a default.
 */
#include "Support/BattleCore/DrawnMarks.h"

#include <fstream>
#include <regex>

#include "Support/Paths.h"

namespace BattleCore {
namespace {

double NumberAfter(const std::string& field, const std::string& line, double otherwise) {
  std::smatch number;
  return std::regex_search(line, number, std::regex(" " + field + "([0-9.]+)")) ? std::stod(number[1]) : otherwise;
}

}  // namespace

std::map<std::string, DrawnMark> ReadDrawnMarks() {
  std::ifstream file(TestPaths::Content() + "/Effect/Common/Effects.ui");
  const std::string effects{std::istreambuf_iterator<char>(file), {}};
  const std::regex mark("\nobject (eff_warn_\\w+)[^\n]*\n  area([^\n]*)");
  std::map<std::string, DrawnMark> marks;
  for (std::sregex_iterator found(effects.begin(), effects.end(), mark), end; found != end; ++found) {
    const std::string area = found->str(2);
    const double middle = NumberAfter("at=0,0,", area, 0), width = NumberAfter("size=", area, 0);
    const double length = width * NumberAfter("aspect=", area, 1);
    // With at=0,0,4, size=2 and aspect=3 the length is 6, so the mark runs from 1 to 7 with a half
    // width of 1.
    marks[found->str(1)] = {width / 2, middle - length / 2, middle + length / 2};
  }
  return marks;
}

}  // namespace BattleCore
