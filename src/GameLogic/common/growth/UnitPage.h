// A page of a GrowthWindow. It is told the chosen unit when it is shown, and after every change.
#pragma once

#include "GameLogic/ui/ChildPageBase.h"

namespace TzGame {

class UnitPage : public ChildPageBase {
 public:
  void OnPageShowed(int, int) override { RefreshCurrentChildPage(); }
  void RefreshCurrentChildPage() override {
    const uint32_t* id = ShareData1<uint32_t>();
    if (id != nullptr && *id != 0) ShowUnit(*id);
  }

 protected:
  virtual void ShowUnit(uint32_t id) = 0;
};

}  // namespace TzGame
