// Makes the events of IEquipUI open the compound window and its result.
#pragma once

namespace TzGame {

void RegisterCompoundWindows();

}  // namespace TzGame
