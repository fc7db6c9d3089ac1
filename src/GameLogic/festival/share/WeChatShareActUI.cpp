/*
 * Shows the share card and makes a picture of it. A share button starts the Capture routine, which
 * hides the buttons, asks for a frame, waits for it, cuts out the card and writes it as a PNG.
 * Only after the file is written does it go to the host, followed by the two requests for the
 * share task. m_frame carries the picture from the capture callback to the routine, and
 * m_isCapturing blocks a second share while the frame is awaited.
 */
#include "GameLogic/festival/share/WeChatShareActUI.h"

#include <algorithm>
#include <cmath>

#include "Engine/Io/Files.h"
#include "Engine/Io/Folders.h"
#include "Engine/Render/ScreenCapture.h"
#include "GameBase/services/DQorLib.h"
#include "GameLogic/app/DLogger.h"
#include "GameLogic/common/activity/RewardStrip.h"
#include "GameLogic/common/growth/ModelView.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/social/invite/FBActNetMgr.h"
#include "GameLogic/ui/Tip.h"
#include "GameNative/pictures/UIReleaseTextureHelper.h"
#include "GameProto/texts/SocialTexts.h"
#include "QorProtoBase/GameError.h"

namespace TzGame {
namespace {

using Engine::Pictures::Pixels;
using net::FBActOp;
using net::FBActType;
using namespace UIReleaseTextureHelper;

// The card's size, on a screen that is 640 wide.
constexpr float kShareDesignWidth = 640;
constexpr float kShareCardWidth = 538;
constexpr float kShareCardHeight = 956;

// A screen draws its next frame at once; the second is for one that has just begun.
constexpr int kFramesToWait = 2;

// False when the release has no such picture.
bool ShowReleasePicture(const Engine::ImageHandle& image, const std::string& name) {
  const bool isThere = SetReleaseLogo(image.get(), name, Size::Native);
  image.show(isThere);
  return isThere;
}

// The middle of the frame, as much as it has.
Pixels CardOf(const Pixels& frame) {
  // A frame of 1280 by 2560 has scale 2, so the card is 1076 by 1912 and starts at left 102, top
  // 324. A frame lower than the card caps the height, and top becomes 0.
  const float scale = static_cast<float>(frame.width) / kShareDesignWidth;
  Pixels card;
  card.width = std::min(frame.width, static_cast<int>(std::ceil(kShareCardWidth * scale)));
  card.height = std::min(frame.height, static_cast<int>(std::ceil(kShareCardHeight * scale)));
  const int left = (frame.width - card.width) / 2;
  const int top = (frame.height - card.height) / 2;
  constexpr int kBytesPerPixel = 4;
  for (int row = 0; row < card.height; ++row) {
    // The rows lie one after another without gaps, so the offset counts whole frame rows first. In
    // a frame 1280 wide, with top 324 and left 102, the first row starts at byte (324 * 1280 +
    // 102) * 4 = 1659288.
    const auto begin = frame.rgba.begin() + ((top + row) * frame.width + left) * kBytesPerPixel;
    card.rgba.insert(card.rgba.end(), begin, begin + card.width * kBytesPerPixel);
  }
  return card;
}

}  // namespace

void WeChatShareActUI::OnCreate() {
  m_btnClose.click([this] { Close(); });
  m_btnShare.click([this] { Share(ShareType::Chat); });
  m_btnShare1.click([this] { Share(ShareType::TimeLine); });
  // The card's own logo stands in when the release brings none, so just one of the two is visible.
  m_imgOwnLogo.show(!ShowReleasePicture(m_imgLogo, LOGO_ERWEIMA_TEXTURE_NAME));
  if (FBActNetMgr::Instance().IsShowQR()) ShowReleasePicture(m_imgErweima, ERWEIMA_TEXTURE_NAME);

  // Without a role the name, the model and the awards stay unfilled, but the buttons above already
  // work.
  if (!CurrentRole()) return;
  m_textName.text(CurrentRole()->roleName());
  m_itemModel->ShowRole();
  m_itemAwards->Fill(FBActNetMgr::Instance().GetFBActAwardListByType(FBActType::Share));
}

void WeChatShareActUI::Share(ShareType type) {
  if (!m_isCapturing) StartRoutine("Capture", Capture(type));
}

Engine::Routine WeChatShareActUI::Capture(ShareType type) {
  m_isCapturing = true;
  // A frame left from an earlier share would end the wait at once and be sent again.
  m_frame.reset();
  // The buttons must be hidden before the frame is asked for, or they would be in the picture.
  ShowButtons(false);
  Engine::ScreenCapture::Ask({this, [this](const Pixels& frame) { m_frame = frame; }});
  for (int frame = 0; frame < kFramesToWait && !m_frame; ++frame) co_await Engine::NextFrame();
  // The buttons and the flag are restored before the result is checked, so the card can be used
  // again after a failure too.
  ShowButtons(true);
  m_isCapturing = false;
  if (!m_frame) {
    DLogger::Error("the share card could not be captured");
    Tip(TextDefine::ID_TIPS_SHARE_CARD_FAILED);
    co_return;
  }

  const std::string path = Engine::Folders::Current().persistentData + "/share.png";
  try {
    Engine::Files::Write(path, Engine::Pictures::EncodePng(CardOf(*m_frame)));
  } catch (const GameError& error) {
    DLogger::Error("the share card could not be saved: {0}", error.what());
    Tip(TextDefine::ID_TIPS_SHARE_CARD_FAILED);
    co_return;
  }
  // The host gets the enum's position, 0 for Chat and 1 for TimeLine, so the order of ShareType
  // matters.
  DQorLib::WechatShare(path, static_cast<int>(type));
  // Done goes out before Collect, so the task is reported as finished before its reward is asked
  // for. The early returns above skip both.
  FBActNetMgr::Instance().ReqFBActStatus(FBActType::Share, FBActOp::Done);
  FBActNetMgr::Instance().ReqFBActStatus(FBActType::Share, FBActOp::Collect);
}

void WeChatShareActUI::ShowButtons(bool isShown) {
  m_btnClose.show(isShown);
  m_btnShare.show(isShown);
  m_btnShare1.show(isShown);
}

}  // namespace TzGame
