// The offer of XiuWei for an advert opens by an event of IADLogic.
#pragma once

namespace TzGame {

void ListenForAdWindows();

}  // namespace TzGame
