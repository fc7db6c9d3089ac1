/*
 * Lists two windows of the season pass, each with the taps leading there.
 */
#include "Support/startup/WindowSamples.h"

namespace TzGame {
namespace {

const WindowSamples kXiaKeXingSamples = {
    {"XiaKeXingMainUI", "m_btnXiaKeXing"},
    {"BuyXiaKeLingUI", "m_btnXiaKeXing m_btnXiaKeLing"},
};

}  // namespace
}  // namespace TzGame
