// The folders of the writable data area, and the download of a new program.
#pragma once

#include <cstdint>
#include <string>

#include "Engine/Io/Bytes.h"

namespace TzGame::ReleaseUtil {

// Empty when the device has no storage for the game.
std::string GetDataDir();
// Both end with a slash. The second holds a downloaded archive until it is unpacked into the first.
std::string GetDownTempDir();
std::string GetDownloadCompressDir();
int64_t GetStorageFreeSpace();

// Deletes the files directly inside the folder; sub-folders stay. A failure is logged.
void DeleteFolder(const std::string& dir);
// Deletes a file that stands where the path needs a folder, or a folder that stands where it needs the file. A failure
// is logged.
void MakeWayFor(const std::string& path);
// Makes way first. A failure is logged. On a full disk `error` then tells the player to make room for so many bytes.
bool WriteFile(const std::string& folder, const std::string& name, Engine::ByteView content, int64_t neededBytes,
               std::string& error);
std::string NoRoomText(int64_t neededBytes);

// Where the asset server at `urlPath` has the file.
std::string AssetUrl(const std::string& urlPath, const std::string& name);

// Opens the store page or has the host download the package; on a desktop there is nothing to do.
bool StartManualDownLoadProg(const std::string& url);
// Clears away downloaded program packages.
void OnGameEnter();

}  // namespace TzGame::ReleaseUtil
