/*
 * Each spring window is paired here with the script that brings it on screen, its steps parted by
 * semicolons. Every script skips two days first and enters through m_btnSpring, and the words
 * after that button choose a page or press on into it. The three groups walk much the same path:
 * the Warmth and Cool ones set springskin to 1 or 2 before the tap, while the first group leaves
 * it alone.
 */
#include "Support/startup/WindowSamples.h"

namespace TzGame {
namespace {

// A step that changes the skin has to stand before m_btnSpring, since that tap decides which of
// the three windows opens.
const WindowSamples kSpringSamples = {
    {"SpringActivityUI", "skip 2d; m_btnSpring"},
    {"SpringActivityWishPageUI",
     "skip 2d; m_btnSpring m_btnWish2 PoolPrizeCell[0] PoolPrizeCell[1] PoolPrizeCell[3] "
     "PoolPrizeCell[4] m_btnEquip"},
    {"SpringActivityGiftPageUI", "skip 2d; m_btnSpring 礼包"},
    {"SpringActivitySignPageUI", "skip 2d; m_btnSpring 周卡"},
    {"SpringActivityCollectPageUI", "skip 2d; m_btnSpring 集福"},
    {"SpringWishChooseUI", "skip 2d; m_btnSpring m_btnWish2 PoolPrizeCell[0] PoolPrizeCell[2]"},
    {"SpringWishBuyBoxUI", "skip 2d; m_btnSpring m_btnBox"},

    {"WarmthActivityUI", "skip 2d; gm springskin 1; m_btnSpring"},
    {"WarmthActivityWishPageUI",
     "skip 2d; gm springskin 1; m_btnSpring m_btnWish2 PoolPrizeCell[0] PoolPrizeCell[1] "
     "PoolPrizeCell[2] PoolPrizeCell[5] m_btnEquip; gm charge 12001; 20,20; skip 1d"},
    {"WarmthActivityGiftPageUI", "skip 2d; gm springskin 1; m_btnSpring 礼包"},
    {"WarmthActivitySignPageUI",
     "skip 2d; gm springskin 1; m_btnSpring 周卡; gm charge 42111; 20,20; DayCell[0]; 20,20"},
    {"WarmthActivityCollectPageUI", "skip 2d; gm springskin 1; m_btnSpring 集福"},

    {"CoolActivityUI", "skip 2d; gm springskin 2; m_btnSpring"},
    {"CoolActivityWishPageUI",
     "skip 2d; gm springskin 2; m_btnSpring m_btnWish2 PoolPrizeCell[4] PoolPrizeCell[5] "
     "PoolPrizeCell[6] PoolPrizeCell[7] m_btnEquip"},
    {"CoolActivityGiftPageUI", "skip 2d; gm springskin 2; m_btnSpring 礼包"},
    {"CoolActivitySignPageUI", "skip 2d; gm springskin 2; m_btnSpring 周卡; gm charge 42111; 20,20; skip 1d"},
    {"CoolActivityCollectPageUI", "skip 2d; gm springskin 2; m_btnSpring 集福"},
};

}  // namespace
}  // namespace TzGame
