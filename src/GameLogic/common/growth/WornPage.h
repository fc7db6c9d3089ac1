// The base of the pages that the windows of the mount and of the wings share. One class serves both:
//
//   Pages().BindChildPage<WornPageOf<WornAwakePage, HorseSys>>(TYPE_WAKE_UP, TextDefine::ID_..., "it_fire");
#pragma once

#include "GameLogic/common/growth/WornGrowth.h"
#include "GameLogic/ui/ChildPageBase.h"

namespace TzGame {

class WornPage : public ChildPageBase {
 protected:
  virtual const WornGrowth& Growth() const = 0;
  virtual void Fill() = 0;
  // Fills now, and after each change of what these pages show.
  void Follow();
};

template <class Page, class System>
class WornPageOf : public Page {
  const WornGrowth& Growth() const override { return System::Instance(); }
};

}  // namespace TzGame
