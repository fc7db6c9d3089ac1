// The window that names the odds of each prize, and on a second tab the rules.
//
//   ShowOdds({{cell.BootyList, cell.ShowRate}, ...});
//   ShowRulesAndOdds(TextDefine::ID_LABEL_YONGPAN_RULE_TEXT, odds);
#pragma once

#include <string>
#include <vector>

#include "GameProto/TextId.h"
#include "GameProto/net/CSBootyAwardList.h"

namespace TzGame {

struct Odds {
  net::CSBootyAwardList awards;  // the first is named; a prize without any has no row
  std::string rate;              // as the server words it: "5%"
  std::string pool = {};         // when there are several, each with odds of its own
};

void ShowOdds(const std::vector<Odds>& odds);
// The rules first.
void ShowRulesAndOdds(TextId rules, const std::vector<Odds>& odds);

}  // namespace TzGame
