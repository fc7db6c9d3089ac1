/*
 * Translates between attachment points and their names, with one range check for both directions.
 */
#include "BattleCore/combat/display/AvatarDefine.h"

#include "QorProtoBase/BLogger.h"

namespace BattleCore {
namespace {

bool IsPoint(DummyPoint value) { return value >= DummyPoint::DM_NONE && value < DummyPoint::DM_MAX; }

}  // namespace

std::string_view AvatarDefine::GetDummyPointName(DummyPoint dmPoint) {
  if (IsPoint(dmPoint)) return EnumName(dmPoint);
  BLogger::Error("Invalid dummy name: {0}", dmPoint);
  return {};
}

DummyPoint AvatarDefine::GetDummyPointByName(std::string_view dmPoint) {
  const DummyPoint point = ParseEnum<DummyPoint>(dmPoint).value_or(DummyPoint::DM_NONE);
  // DM_MAX is a name that parses but only marks the end, so it too becomes DM_NONE.
  return IsPoint(point) ? point : DummyPoint::DM_NONE;
}

}  // namespace BattleCore
