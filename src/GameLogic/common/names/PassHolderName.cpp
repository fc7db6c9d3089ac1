#include "GameLogic/common/names/PassHolderName.h"

#include "GameBase/services/DUIUitl.h"
#include "GameLogic/common/names/UICommonCfg.h"

namespace TzGame {
namespace {

constexpr Color kAmberOnPaper = Color::FromRgb(0xb06c80);  // times the gradient's yellows

}  // namespace

void PaintPassHolderName(const TextHandle& name, bool hasPass, Color plainColor) {
  // A name that is dark otherwise stands on paper, where only a deeper gold can be read.
  const bool isOnPaper = plainColor.g < 0.5f;
  if (isOnPaper && name) name->SetOutline(Color::Clear());
  const Color passColor = isOnPaper ? kAmberOnPaper : Color::White();
  name.color(hasPass ? passColor : plainColor);
  if (!hasPass) return DUIUitl::DisableGradientColor(name.rect());
  DUIUitl::SetGradientColor(name.rect(), {.colorTop = UICommonCfg::ParseColor("ffec19"),
                                          .colorBottom = UICommonCfg::ParseColor("ffba13"),
                                          .colorLeft = Color::White(),
                                          .colorRight = Color::White()});
}

}  // namespace TzGame
