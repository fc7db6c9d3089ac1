// The gallery service over the host's gallery plug-in.
#pragma once

#include "GameBase/services/DPhotoGallery.h"

namespace TzGame {

class PhotoGalleryImp : public IPhotoGallery {
 public:
  GalleryPermission CheckPermission() override;
  void RequestPermission() override;
  // A second pick replaces the callback of the first. Without the plug-in the pick fails at once.
  void GetImageFromGallery(MediaPickCallback callBack, const std::string& title, const std::string& mime,
                           int maxSize) override;
  bool IsMediaPickerBusy() override { return false; }
};

}  // namespace TzGame
