// Vectors and rotations as texts, for logs.
#include <cstdio>
#include <initializer_list>

#include "QorFixLib/TSQuaternion.h"
#include "QorFixLib/TSVector2.h"

namespace BattleCore {
namespace {

std::string InBrackets(std::initializer_list<FP> components) {
  std::string text;
  for (const FP component : components) {
    char number[32];
    std::snprintf(number, sizeof number, "%.1f", static_cast<double>(component.AsFloat()));
    text += text.empty() ? "(" : ", ";
    text += number;
  }
  return text + ")";
}

}  // namespace

std::string TSVector::ToString() const { return InBrackets({x, y, z}); }

std::string TSVector2::ToString() const { return InBrackets({x, y}); }

std::string TSQuaternion::ToString() const { return InBrackets({x, y, z, w}); }

std::string TSMatrix::ToString() const {
  std::string text;
  for (const FP entry : {M11, M12, M13, M21, M22, M23, M31, M32, M33}) {
    if (!text.empty()) text += '|';
    text += std::to_string(entry.RawValue());
  }
  return text;
}

}  // namespace BattleCore
