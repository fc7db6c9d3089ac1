// The common dialogs, and the names and pictures that all windows share.
#pragma once

#include "GameLogic/ui/common/CommonUIController.h"
#include "GameLogic/ui/dialogs/ConfirmParams.h"
#include "GameLogic/ui/dialogs/ConfirmUIContrller.h"
#include "GameLogic/ui/loading/LoadingUIController.h"
#include "GameLogic/ui/names/UICommonCfg.h"
#include "GameLogic/ui/pictures/ImageLoaderMgr.h"
#include "GameLogic/ui/waiting/WaitIds.h"
#include "GameLogic/ui/waiting/WaittingUIController.h"
