#include "Support/startup/WindowSamples.h"

namespace TzGame {
namespace {

const WindowSamples kFullRiceSamples = {
    {"FullRiceActUI", "m_btnFullRice"},
    {"FullRiceActUI.later", "skip 1d; gm charge 12005; 375,40 m_btnFullRice"},
};

}  // namespace
}  // namespace TzGame
