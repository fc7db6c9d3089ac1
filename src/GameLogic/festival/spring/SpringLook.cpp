/*
 * Turns the current skin into the few settings that the pages read. They are worked out on each
 * call, so a caller that keeps the result does not see a later change of skin.
 */
#include "GameLogic/festival/spring/SpringLook.h"

#include "GameLogic/festival/spring/SpringActivityDataMgr.h"
#include "GameProto/ResDef/XinChunActivityTypeConfig.h"
#include "GameProto/Table.h"
#include "GameProto/texts/FestivalTexts.h"

namespace TzGame {

SpringLook SpringLook::Current() {
  const uint32_t type = SpringActivityDataMgr::Instance().GetActivityType();
  const auto skin = static_cast<SpringActivityType>(type);
  // Looked up by the raw number, so a skin that the enum does not name can still bring its own
  // colour. Without a row the default colour below is used.
  const auto* row = Table<ResDef::XinChunActivityTypeConfig>().Get(type);
  const bool isFestival = skin == SpringActivityType::SpringFestivalActivity;
  return {.timeTexts = {.running = TextDefine::ID_LABEL_SPRING_ACTIVITY_LEFT_TIME,
                        .colour = row != nullptr ? std::string(row->FontColor) : "FFED55"},
          .countsDownEverywhere = skin != SpringActivityType::SpringActivity,
          .dayShape = isFestival ? FrameShape::Square : FrameShape::Round};
}

}  // namespace TzGame
