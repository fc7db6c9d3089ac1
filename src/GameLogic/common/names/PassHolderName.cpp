#include "GameLogic/common/names/PassHolderName.h"

#include "GameBase/services/DUIUitl.h"
#include "GameLogic/common/names/UICommonCfg.h"

namespace TzGame {

void PaintPassHolderName(const TextHandle& name, bool hasPass, Color plainColor) {
  name.color(hasPass ? Color::White() : plainColor);
  if (!hasPass) return DUIUitl::DisableGradientColor(name.rect());
  DUIUitl::SetGradientColor(name.rect(), {.colorTop = UICommonCfg::ParseColor("ffec19"),
                                          .colorBottom = UICommonCfg::ParseColor("ffba13"),
                                          .colorLeft = Color::White(),
                                          .colorRight = Color::White()});
}

}  // namespace TzGame
