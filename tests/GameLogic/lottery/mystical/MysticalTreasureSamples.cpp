/*
 * Names one window sample, the treasure map, reached by a single tap.
 */
#include "Support/startup/WindowSamples.h"

namespace TzGame {
namespace {

const WindowSamples kMysticalTreasureSamples = {
    {"MysticalTreasureMainUI", "m_btnMysticalTreasure"},
};

}  // namespace
}  // namespace TzGame
