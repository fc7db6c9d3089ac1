#include "GameLogic/common/names/PassHolderName.h"

#include "GameBase/services/DUIUitl.h"
#include "GameLogic/common/names/UICommonCfg.h"

namespace TzGame {

void PaintPassHolderName(const TextHandle& name, bool hasPass, Color plainColor) {
  // A name that is dark otherwise stands on paper, where gold alone can't be read.
  const bool isOnPaper = plainColor.g < 0.5f;
  if (isOnPaper && name) name->SetOutline(hasPass ? Color::FromRgb(0x7a3b0c) : Color::Clear());
  name.color(hasPass ? Color::White() : plainColor);
  if (!hasPass) return DUIUitl::DisableGradientColor(name.rect());
  DUIUitl::SetGradientColor(name.rect(), {.colorTop = UICommonCfg::ParseColor("ffec19"),
                                          .colorBottom = UICommonCfg::ParseColor("ffba13"),
                                          .colorLeft = Color::White(),
                                          .colorRight = Color::White()});
}

}  // namespace TzGame
