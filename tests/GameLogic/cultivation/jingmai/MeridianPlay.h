// States of meridians, tokens and stars that would take too many taps to reach.
#pragma once

#include "GameLogic/cultivation/upstar/UpStarParam.h"
#include "GameProto/ResDef/ActorAttrDataType.h"
#include "GameProto/net/CSNotifyFiveElemTokenData.h"
#include "GameProto/net/CSNotifyJingMaiData.h"
#include "Support/startup/play/Playthrough.h"
#include "standin/play/Player.h"

namespace TzGame::MeridianPlay {

// All meridians before that one are complete.
inline void Reach(Playthrough& game, uint32_t meridianId, uint32_t level, uint32_t exp = 0) {
  game.Act([=](StandIn::Player& player) {
    // Assigning {} first drops what the player kept, so a second Reach replaces the state of the
    // first instead of adding to it.
    auto& meridians = (player.Kept<net::CSNotifyJingMaiData>() = {}).JingMaiList;
    // The fields are id, level, extra level and progress. Reach(game, 5, 3, 90) gives meridians 1
    // to 4 at level 5, then {5, 3, 0, 90}.
    for (uint32_t id = 1; id < meridianId; ++id) meridians.push_back({id, 5, 0, 0});
    meridians.push_back({meridianId, level, 0, exp});
  });
}

inline void SetTokens(Playthrough& game, const std::vector<int>& levels) {
  game.Act([&](StandIn::Player& player) {
    auto& tokens = (player.Kept<net::CSNotifyFiveElemTokenData>() = {}).TokenList;
    // Ids follow from the position and begin at 1: {4, 12} becomes {1, 4} and {2, 12}, with no
    // entry for the other tokens.
    for (const int level : levels) tokens.push_back({static_cast<int>(tokens.size()) + 1, level});
  });
}

inline UpStarParam CostumeStar(int stars) {
  using enum ResDef::ActorAttrDataType;
  const auto bonuses = [](int star) -> std::vector<ResDef::ResAttrImpactData> {
    const auto times = static_cast<float>(star);
    // Two stars give 80, 600 and 0, three give 120, 900 and 0.01; the last attribute starts only
    // with the third star.
    return {{static_cast<int16_t>(Damage), 1, 40 * times},
            {static_cast<int16_t>(MaxHp), 1, 300 * times},
            {static_cast<int16_t>(CritAtkRatio), 1, 0.01f * (times - 2)}};
  };
  // The next bonuses are filled in even at ten stars, where m_isMaxStar is set.
  return {.m_curStarCnt = stars,
          .m_textTitleName = "流云衫",
          .m_textProTitle = "升星属性",
          .m_textDesTitle = "星级效果",
          .m_textDes = "衣袂生云，行走时有流云相随。",
          .m_textMaterialTitle = "所需材料",
          .m_attrImpactDatas = bonuses(stars),
          .m_nextAttrImpactDatas = bonuses(stars + 1),
          .m_material = Cost::Item(2005, 2),
          .m_material2 = Cost::Item(2004, 300),
          .m_textMaxStar = "已达最高星级",
          .m_isMaxStar = stars == 10};
}

}  // namespace TzGame::MeridianPlay
