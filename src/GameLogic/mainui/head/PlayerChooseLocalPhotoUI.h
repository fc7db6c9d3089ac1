// What a desktop has in place of a gallery: the pictures among the streaming assets.
#pragma once

#include "GameLogic/ui/Cells.h"
#include "UI/mainui/PlayerChooseLocalPhotoUI.ui.h"

namespace TzGame {

class PlayerChooseLocalPhotoItem : public PlayerChooseLocalPhotoItem_tpl {};

class PlayerChooseLocalPhotoUI : public PlayerChooseLocalPhotoUI_tpl {
 private:
  struct Photo {
    std::string path;
    SpritePtr picture;
  };

  void OnCreate() override;
  void LoadImgRes();
  void Fill();

  std::vector<Photo> m_photos;
  std::string m_selectedPath;
  Cells<PlayerChooseLocalPhotoItem> m_cells;
};

}  // namespace TzGame
