// The role page of the home screen; see mainui/home/HomeChildPage.h.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "UI/mainui/HomePieces.ui.h"

namespace TzGame {

class EquipPage : public UnbuiltHomePage_tpl {};

}  // namespace TzGame
