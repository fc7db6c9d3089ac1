#include "Support/startup/WindowSamples.h"

namespace TzGame {
namespace {

const WindowSamples kFireworksSamples = {
    {"FireworksUI", "m_btnFireworks"},
    {"FireworksUI.newcomer", "gm setlevel 20; restart; m_btnFireworks", Begin::Newcomer},
    {"FireworksGetGoodsUI", "m_btnFireworks m_btnGetFire"},
    {"FireworksGetGoodsUI.offers", "m_btnFireworks m_btnGetFire 集市采买"},
    {"OddsUI.fireworks", "m_btnFireworks m_btnRule 奖品概率"},
};

}  // namespace
}  // namespace TzGame
