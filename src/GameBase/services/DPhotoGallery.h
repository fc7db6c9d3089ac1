// Lets the player pick one picture from the device's gallery.
#pragma once

#include <functional>
#include <string>
#include <utility>

#include "GameBase/services/BaseClsTemplate.h"

namespace TzGame {

enum class GalleryPermission { Denied = 0, Granted = 1, ShouldAsk = 2 };

// Takes the path of the picked file, which is empty when nothing was picked.
using MediaPickCallback = std::function<void(const std::string& path)>;

class IPhotoGallery {
 public:
  virtual ~IPhotoGallery() = default;

  virtual GalleryPermission CheckPermission() = 0;
  // Asks the player; the answer is not awaited.
  virtual void RequestPermission() = 0;
  virtual void GetImageFromGallery(MediaPickCallback callBack, const std::string& title, const std::string& mime,
                                   int maxSize) = 0;
  virtual bool IsMediaPickerBusy() = 0;
};

class DPhotoGallery : public BaseClsTemplate<IPhotoGallery> {
 public:
  static GalleryPermission CheckPermission() { return m_imp ? m_imp->CheckPermission() : GalleryPermission::Denied; }
  static void RequestPermission() {
    if (m_imp) m_imp->RequestPermission();
  }
  static void GetImageFromGallery(MediaPickCallback callBack, const std::string& title, const std::string& mime,
                                  int maxSize) {
    if (m_imp) m_imp->GetImageFromGallery(std::move(callBack), title, mime, maxSize);
  }
  static bool IsMediaPickerBusy() { return m_imp && m_imp->IsMediaPickerBusy(); }
};

}  // namespace TzGame
