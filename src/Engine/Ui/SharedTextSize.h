// Beside each text that shrinks: where copies of one cell stand in a list, the texts at the same place shrink together.
#pragma once

#include <limits>
#include <vector>

#include "Engine/Ui/UiRect.h"

namespace Engine {

class Text;

class SharedTextSize : public UiComponent {
 public:
  static constexpr std::string_view kTypeName = "SharedTextSize";

  // The text tells the size at which it would fit, and is answered the one at which it is to be shown.
  float SizeFor(float fittingSize);
  // Finds the size again that the texts share, and answers those that are to be laid out anew.
  static std::vector<Text*> Update(const Text& text);

  void OnEnabled() override;
  void OnDisabled() override;

 private:
  // Null unless the text is one for which others grow smaller.
  Text* TextThatCounts() const;

  float m_fittingSize = std::numeric_limits<float>::max();
  float m_largestSize = std::numeric_limits<float>::max();
};

}  // namespace Engine
