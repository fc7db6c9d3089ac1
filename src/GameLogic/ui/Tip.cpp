/*
 * Both overloads pass straight on to the manager in use, which shows the notice.
 */
#include "GameLogic/ui/Tip.h"

#include "GameLogic/ui/UISys.h"

namespace TzGame {

void Tip(const std::string& text) { UISys::Mgr().ShowTipMsg(text); }

void Tip(const net::ProtoResult& result) { UISys::Mgr().ShowTipMsg(result); }

}  // namespace TzGame
