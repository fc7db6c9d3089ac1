// The deep comparison with which the host checks that start parameters survive packing and unpacking.
#pragma once

#include <string>

namespace BattleCore {

struct StartLevelParam;

namespace QorObjectCompare {

// On false, `error` tells of the first difference.
bool Compare(const StartLevelParam& param1, const StartLevelParam& param2, std::string& error);

}  // namespace QorObjectCompare
}  // namespace BattleCore
