// An advert in place of the price that a question asks for.
#pragma once

#include "GameProto/ResDef/AdType.h"

namespace TzGame {

struct ButtonTipTitleConfirmUIParam;

// Puts it on the cancel button, with the number that is left today. Without adverts of this type the dialog stays as it
// is. The parameters are those of AdDataMgr::ShowAd.
void OfferAdvertInstead(ButtonTipTitleConfirmUIParam& dialog, ResDef::AdType type, int param1 = 0, int param2 = 0);

}  // namespace TzGame
