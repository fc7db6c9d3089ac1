// The spring festival's page of the word exchange.
#pragma once

#include "GameLogic/welfare/words/WordsPage.h"

namespace TzGame {

class SpringCollectPage : public WordsPage {
  void OnCreate() override;
};

}  // namespace TzGame
