// The common dialogs, and the names and pictures that all windows share.
#pragma once

#include "GameLogic/app/StandIn.h"
#include "GameLogic/ui/dialogs/ConfirmParams.h"
#include "GameLogic/ui/dialogs/ConfirmUIContrller.h"
#include "GameLogic/ui/loading/LoadingUIController.h"
#include "GameLogic/ui/names/UICommonCfg.h"
#include "GameLogic/ui/waiting/WaitIds.h"
#include "GameLogic/ui/waiting/WaittingUIController.h"

namespace TzGame {

class ImageLoaderMgr : public Singleton<ImageLoaderMgr> {
 public:
  void ClearData() {}
};

class CommonUIController : public StandInUIController {};

}  // namespace TzGame
