#include "Support/startup/WindowSamples.h"

namespace TzGame {
namespace {

const WindowSamples kLuckyGiftSamples = {
    {"TianJiangHongFuUI", "m_btnLuckyGift"},
    {"TianJiangHongFuUIGiftPage", "m_btnLuckyGift"},
    {"TianJiangHongFuUIWeekCardPage", "m_btnLuckyGift 鸿福周卡"},
    {"TianJiangHongFuUIWeekCardPage.new", "gm openfunc 357 358; m_btnLuckyGift 鸿福周卡", Begin::Newcomer},
    {"TJHFSelectRewardUI", "m_btnLuckyGift m_itemBox[2]"},
    {"TJHFSelectRewardUI.day", "m_btnLuckyGift 鸿福周卡 DayCell[4]"},
};

}  // namespace
}  // namespace TzGame
