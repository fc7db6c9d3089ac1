/*
 * Shows the pictures of the streaming assets folder and uploads the chosen one. They are loaded
 * once on creation; a click stores the path in m_selectedPath and fills the cells again to move
 * the mark.
 */
#include "GameLogic/mainui/head/PlayerChooseLocalPhotoUI.h"

#include "Engine/Io/Files.h"
#include "Engine/Io/Folders.h"
#include "GameBase/services/DResources.h"
#include "GameLogic/mainui/head/PhotoUpload.h"

namespace TzGame {

void PlayerChooseLocalPhotoUI::OnCreate() {
  m_btnClose.click([this] { Close(); });
  m_btnCancel.click([this] { Close(); });
  m_btnSure.click([this] {
    // The window closes only through onStored, so after a failed upload it stays open for another
    // try.
    if (!m_selectedPath.empty()) PhotoUpload::UploadPhoto(m_selectedPath, Bind<&UIWindow::Close>(this));
  });
  LoadImgRes();
  Fill();
}

void PlayerChooseLocalPhotoUI::LoadImgRes() {
  const std::string& folder = Engine::Folders::Current().streamingAssets;
  if (!Engine::Files::FolderExists(folder)) return;
  for (const std::string& name : Engine::Files::List(folder)) {
    if (!name.ends_with(".png") && !name.ends_with(".jpg")) continue;
    const std::optional<Bytes> file = DResources::LoadStreamAsset(name);
    if (!file || file->empty()) return;
    // A file that yields no picture is left out of the list.
    if (SpritePtr picture = Engine::Sprite::FromPictureFile(name, *file)) {
      m_photos.push_back({folder + "/" + name, std::move(picture)});
    }
  }
}

void PlayerChooseLocalPhotoUI::Fill() {
  m_textEmpty.show(m_photos.empty());
  m_cells.fill(*this, m_tfContent, m_photos, [this](PlayerChooseLocalPhotoItem& cell, const Photo& photo) {
    if (cell.m_imgPhoto) cell.m_imgPhoto->SetSprite(photo.picture);
    cell.m_goSelectFlag.show(photo.path == m_selectedPath);
    // The path is copied into the handler, as Fill wires the cells again while the handler runs.
    cell.click([this, path = photo.path] {
      m_selectedPath = path;
      Fill();
    });
  });
}

}  // namespace TzGame
