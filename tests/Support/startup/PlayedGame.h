// The fixtures of tests that play the game; play/Playthrough.h has all that they can do. A test also fails on whatever
// was missing, logged as a warning or an error, or did not fit after a tap, unless it has taken that by TakeProblems.
//
//   TEST_F(PlayedGame, FodderFromTheMailRaisesTheMount) {
//     Tap("m_btnMail", "m_btnReceiveAll");
//     Restart();
//     Tap("m_btnHorse", "m_btnUpLv");
//     EXPECT_EQ(TextOf("m_textItemNum"), "18/3");
//   }
#pragma once

#include <gmock/gmock.h>

#include "Support/startup/play/Playthrough.h"

namespace TzGame {

// A fixture of one's own that has a TestTables member puts its rows in its constructor, before the game starts.
template <Begin kBegin>
class PlayedFrom : public testing::Test, public Playthrough {
 protected:
  void SetUp() override { Start(kBegin); }
  void TearDown() override {
    for (const std::string& problem : TakeProblems()) ADD_FAILURE() << problem;
  }
};

using PlayedGame = PlayedFrom<Begin::Newcomer>;
using PlayedVeteran = PlayedFrom<Begin::Veteran>;

}  // namespace TzGame
