// The names of the files that describe the bundles; content/README.md gives their layouts.
#pragma once

namespace TzGame::IndexFiles {

constexpr const char* kResources = "resources.bytes";
constexpr const char* kDependencies = "deps.bytes";
constexpr const char* kFolders = "resources_dir.bytes";
constexpr const char* kNeverExpire = "never_expire.bytes";
constexpr const char* kShaders = "shader_path_info.bytes";
constexpr const char* kEnciphered = "enc_list.bytes";
constexpr const char* kCompressed = "cab_list.bytes";
constexpr const char* kReadableNames = "md5map.bytes";
constexpr const char* kRoot = "root.bytes";
constexpr const char* kBuildStamp = "asset_time.bytes";

}  // namespace TzGame::IndexFiles
