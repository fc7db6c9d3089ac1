// Vectors and rotations as texts, for logs.
#include "QorFixLib/TSQuaternion.h"
#include "QorFixLib/TSVector2.h"
#include "QorProtoBase/Format.h"

namespace BattleCore {

// One decimal hides small differences, so two vectors that print alike may still be unequal.
std::string TSVector::ToString() const {
  return Format("({0:f1}, {1:f1}, {2:f1})", x.AsFloat(), y.AsFloat(), z.AsFloat());
}

std::string TSVector2::ToString() const { return Format("({0:f1}, {1:f1})", x.AsFloat(), y.AsFloat()); }

std::string TSQuaternion::ToString() const {
  return Format("({0:f1}, {1:f1}, {2:f1}, {3:f1})", x.AsFloat(), y.AsFloat(), z.AsFloat(), w.AsFloat());
}

std::string TSMatrix::ToString() const {
  std::string text;
  // Raw values make this text exact, unlike the rounded ones above: an entry of 1 prints as
  // 4294967296.
  for (const FP entry : {M11, M12, M13, M21, M22, M23, M31, M32, M33}) {
    // The text is empty only before the first entry, so the separator never leads.
    if (!text.empty()) text += '|';
    text += std::to_string(entry.RawValue());
  }
  return text;
}

}  // namespace BattleCore
