#include "Support/startup/WindowSamples.h"

namespace TzGame {
namespace {

const WindowSamples kSpringSamples = {
    {"SpringActivityUI", "m_btnSpring"},
    {"SpringActivityWishPageUI",
     "m_btnSpring m_btnWish2 PoolPrizeCell[0] PoolPrizeCell[1] PoolPrizeCell[3] "
     "PoolPrizeCell[4] m_btnEquip"},
    {"SpringActivityGiftPageUI", "m_btnSpring 礼包"},
    {"SpringActivitySignPageUI", "m_btnSpring 周卡"},
    {"SpringActivityCollectPageUI", "m_btnSpring 集福"},
    {"SpringWishChooseUI", "m_btnSpring m_btnWish2 PoolPrizeCell[0] PoolPrizeCell[2]"},
    {"SpringWishBuyBoxUI", "m_btnSpring m_btnBox"},

    {"WarmthActivityUI", "gm springskin 1; m_btnSpring"},
    {"WarmthActivityWishPageUI",
     "gm springskin 1; m_btnSpring m_btnWish2 PoolPrizeCell[0] PoolPrizeCell[1] "
     "PoolPrizeCell[2] PoolPrizeCell[5] m_btnEquip; gm charge 12001; 20,20; skip 1d"},
    {"WarmthActivityGiftPageUI", "gm springskin 1; m_btnSpring 礼包"},
    {"WarmthActivitySignPageUI", "gm springskin 1; m_btnSpring 周卡; gm charge 42111; 20,20; DayCell[0]; 20,20"},
    {"WarmthActivityCollectPageUI", "gm springskin 1; m_btnSpring 集福"},

    {"CoolActivityUI", "gm springskin 2; m_btnSpring"},
    {"CoolActivityWishPageUI",
     "gm springskin 2; m_btnSpring m_btnWish2 PoolPrizeCell[4] PoolPrizeCell[5] "
     "PoolPrizeCell[6] PoolPrizeCell[7] m_btnEquip"},
    {"CoolActivityGiftPageUI", "gm springskin 2; m_btnSpring 礼包"},
    {"CoolActivitySignPageUI", "gm springskin 2; m_btnSpring 周卡; gm charge 42111; 20,20; skip 1d"},
    {"CoolActivityCollectPageUI", "gm springskin 2; m_btnSpring 集福"},
};

}  // namespace
}  // namespace TzGame
