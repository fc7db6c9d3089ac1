/*
 * Clears the festival's data at logout and builds the names of the sprites for its skin.
 */
#include "GameLogic/festival/holiday/HolidayActDataMgr.h"

#include "QorProtoBase/Format.h"

namespace TzGame {

void HolidayActDataMgr::OnRoleLogout() {
  // Assigns only the base part, which returns every activity to its initial state with its own
  // type; the festival is cleared separately.
  static_cast<HolidayActivities&>(*this) = {};
  m_festival.reset();
}

std::string HolidayActDataMgr::SkinSprite(std::string_view part) const {
  // A frame named "spring" and the part "title" give "spring_title".
  return m_festival && !m_festival->BottomFrame.empty() ? Format("{0}_{1}", m_festival->BottomFrame, part) : "";
}

}  // namespace TzGame
