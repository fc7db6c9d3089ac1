// The VIP page opens by IWelfareUI::ShowSuperVipUI.
#pragma once

namespace TzGame {

void ListenForVipWindow();

}  // namespace TzGame
