#include "Support/startup/WindowSamples.h"

namespace TzGame {
namespace {

const WindowSamples kSignInSamples = {
    {"SignInUI", "m_btnSignIn"},
    {"SignInWelfarePageUI", "m_btnSignIn m_btnSign 375,60"},
    {"SignInWelfarePageUI.new", "gm openfunc 306; m_btnSignIn", Begin::Newcomer},
    {"SuperValueFundPageUI", "m_btnSignIn DockTab[1]"},
    {"GrowFundPageUI", "m_btnSignIn DockTab[2]"},
    {"MonthCardPageUI", "m_btnSignIn DockTab[3]"},
    {"MonthCardPageUI.new", "gm openfunc 306 366; m_btnSignIn DockTab[1]", Begin::Newcomer},
};

}  // namespace
}  // namespace TzGame
