// How far the role has come in XiangYang.
#pragma once

#include "GameLogic/level/stage/ChapterGroupInfo.h"

namespace TzGame {

// Null before his first battle there.
const ChapterInfo* XiangYangProgress();

}  // namespace TzGame
