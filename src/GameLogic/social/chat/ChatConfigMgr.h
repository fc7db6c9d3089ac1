// The animated faces of the chat. In a text a face is its key, such as "[微笑]".
#pragma once

#include <string>
#include <vector>

namespace TzGame::ChatConfigMgr {

// Tells the rich texts of all faces, those of battles too.
void RegisterFaces();

// The keys in the order of the table.
std::vector<std::string> GetFaceFormats();

}  // namespace TzGame::ChatConfigMgr
