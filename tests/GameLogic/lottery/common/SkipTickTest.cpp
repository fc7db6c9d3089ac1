/*
 * Taps slightly beside the tick that skips a lottery's animation and checks that this starts no
 * paid draw. Each case starts a veteran's game anew, plays its way to the window and compares the
 * diamonds before and after the tap.
 */
#include <gtest/gtest.h>

#include "GameLogic/role/CurrentRole.h"
#include "Support/startup/PlayedGame.h"

namespace TzGame {
namespace {

using SkipTicks = PlayedGame;

TEST_F(SkipTicks, AThumbThatSlipsOffThemPaysForNothing) {
  // More than three millimetres on a phone, towards the button.
  constexpr float kSlip = 40;
  struct Tick {
    const char* way;
    const char* name;
    float slip;
  };
  // The last slip is negative because its button lies on the other side of the tick.
  constexpr Tick kTicks[] = {
      {"m_btnWheel", "m_toggleJumpAnim", kSlip},
      {"m_btnXianJunBaoKu", "m_toggleJumpAnim", kSlip},
      {"gm startact 71; wait 1; m_btnTimeLuck", "m_toggleSkipAnim", kSlip},
      {"m_btnShop ShopBoxUIItem[0]/m_btnFreeBuy; wait 2; back", "ShopBoxUIItem[0]/m_toggleSkipAnim", -kSlip},
  };
  for (const auto& [way, name, slip] : kTicks) {
    SCOPED_TRACE(way);
    Start(Begin::Veteran);
    Play(way);
    const int64_t diamonds = CurrentRole()->GetMoney(ResDef::CurrencyType::CURRENCY_DIAMOND);
    TapAt(PlaceOf(name) + Engine::Vector2{0, slip});
    EXPECT_EQ(CurrentRole()->GetMoney(ResDef::CurrencyType::CURRENCY_DIAMOND), diamonds);
  }
}

}  // namespace
}  // namespace TzGame
