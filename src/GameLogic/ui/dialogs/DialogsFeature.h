// The common dialogs, and the names and pictures that all windows share.
// The classes written out here are stand-ins (see app/StandIn.h).
#pragma once

#include <string>

#include "GameLogic/app/StandIn.h"
#include "GameLogic/ui/dialogs/ConfirmParams.h"
#include "GameProto/ResDef/CurrencyType.h"

namespace TzGame {

class UICommonCfg {
 public:
  static void Init() {}
  static std::string GetCurrencyName(ResDef::CurrencyType) { return {}; }
};

class ImageLoaderMgr : public Singleton<ImageLoaderMgr> {
 public:
  void ClearData() {}
};

class LoadingUIController : public StandInUIController {};
class WaittingUIController : public StandInUIController {};
class ConfirmUIContrller : public StandInUIController {};
class CommonUIController : public StandInUIController {};

}  // namespace TzGame
