/*
 * Brings the head windows into the states to be sampled, partly by tap scripts and partly by
 * functions that build on one another: uploading starts from a chosen photo.
 */
#include "GameLogic/events/IHeadSettingUI.h"
#include "Support/startup/WindowSamples.h"

namespace TzGame {
namespace {

void ChooseAPhoto(Playthrough& game) {
  game.Play("m_btnClickIcon; m_btnClickIcon");
  // Opened by its event, which spares the sample the page's upload button.
  IHeadSettingUI::ShowPlayerChooseLocalPhotoUI();
  game.Tap("PlayerChooseLocalPhotoItem[1]");
}

void UploadAPhoto(Playthrough& game) {
  ChooseAPhoto(game);
  game.Tap("m_btnSure");
  // The caption appears once the upload is through, so it can't be tapped earlier.
  game.Await("审核中");
  game.Tap("审核中");
}

}  // namespace

const WindowSamples kHeadSamples = {
    {"HeadSettingUI", "gm additem 10101 1; m_btnClickIcon; m_btnClickIcon; 九尾灵狐"},
    {"HeadSettingUI.photo", UploadAPhoto},
    {"HeadSettingPage", "m_btnClickIcon; m_btnClickIcon; 头像框; 紫极"},
    {"HeadSettingPage.chat", "m_btnClickIcon; m_btnClickIcon; 聊天框; 桃花笺"},
    {"PlayerChooseLocalPhotoUI", ChooseAPhoto},
};

}  // namespace TzGame
