/*
 * Gathers the distinct cards that the bonds of a chapter need, sorts them by descending quality
 * and shows the icons of the first three in the picture slots.
 */
#include "GameLogic/companion/cards/ChapterHeroes.h"

#include <algorithm>

#include "GameLogic/companion/cards/CardConfigMgr.h"

namespace TzGame {

using namespace ResDef;

void ChapterHeroes::Fill(uint32_t chapterId) {
  std::vector<const CardConfig*> heroes;
  for (const CardYuanfenConfig* bond : CardConfigMgr::Instance().GetYuanFenCfgListByChapterId(chapterId)) {
    for (const YuanFenNeedCardEntry& need : bond->YuanFenNeedCardList) {
      const CardConfig* card = need.CardID != 0 ? CardConfigMgr::Instance().GetCardCfgById(need.CardID) : nullptr;
      if (card != nullptr && std::ranges::count(heroes, card) == 0) heroes.push_back(card);
    }
  }
  // Stable, so cards of equal quality keep the order in which the bonds named them.
  std::ranges::stable_sort(heroes, std::greater(), &CardConfig::Quality);
  size_t place = 0;
  // With two heroes the third picture is hidden.
  for (const ImageHandle& picture : {m_imgHero1, m_imgHero2, m_imgHero3}) {
    picture.show(place < heroes.size());
    if (place < heroes.size()) picture.sprite(heroes[place++]->CardIcon);
  }
}

}  // namespace TzGame
