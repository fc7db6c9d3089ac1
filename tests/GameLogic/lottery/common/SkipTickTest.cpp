#include <gtest/gtest.h>

#include "GameLogic/role/CurrentRole.h"
#include "Support/startup/PlayedGame.h"

namespace TzGame {
namespace {

using SkipTicks = PlayedGame;

TEST_F(SkipTicks, AThumbThatSlipsOffThemPaysForNoDraw) {
  constexpr float kSlip = 40;  // more than three millimetres on a phone
  constexpr std::pair<const char*, const char*> kTicks[] = {
      {"m_btnWheel", "m_toggleJumpAnim"},
      {"m_btnXianJunBaoKu", "m_toggleJumpAnim"},
      {"gm startact 71; wait 1; m_btnTimeLuck", "m_toggleSkipAnim"},
  };
  for (const auto& [way, tick] : kTicks) {
    SCOPED_TRACE(way);
    Start(Begin::Veteran);
    Play(way);
    const int64_t diamonds = CurrentRole()->GetMoney(ResDef::CurrencyType::CURRENCY_DIAMOND);
    TapAt(PlaceOf(tick) + Engine::Vector2{0, kSlip});
    EXPECT_EQ(CurrentRole()->GetMoney(ResDef::CurrencyType::CURRENCY_DIAMOND), diamonds);
  }
}

}  // namespace
}  // namespace TzGame
