#include "Support/startup/WindowSamples.h"

namespace TzGame {
namespace {

const WindowSamples kShareCardSamples = {{"WeChatShareActUI", "m_btnShare"}};

}  // namespace
}  // namespace TzGame
