// How a picture of the player's own becomes a head: it is picked, posted to the upload service, and its address there
// is handed to the game server, which reviews it.
#pragma once

#include <string>

#include "QorProtoBase/Delegate.h"

namespace TzGame::PhotoUpload {

// From the phone's gallery, or on a desktop from the pictures beside the game.
void SelectAlbum();
// `onStored` runs once the game server has been asked; every failure ends in a tip.
void UploadPhoto(const std::string& path, const Delegate<void()>& onStored = {});

}  // namespace TzGame::PhotoUpload
