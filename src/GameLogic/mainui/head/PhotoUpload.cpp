/*
 * Brings a picture from the player's choice to the game server in a chain that stops at the first
 * failure. SelectAlbum leads to the chooser window on a desktop and to the gallery elsewhere, and
 * both ways end in UploadPhoto. That reads the file and posts it as a form; ParseUploadRespone
 * then takes the stored file's address from the reply and passes it on through HeadNetMgr. A wait
 * window covers the time between post and reply.
 */
#include "GameLogic/mainui/head/PhotoUpload.h"

#include "Engine/Net/WebRequest.h"
#include "GameBase/services/DFileUtil.h"
#include "GameBase/services/DHttpRequest.h"
#include "GameBase/services/DJson.h"
#include "GameBase/services/DPhotoGallery.h"
#include "GameBase/services/DQorLib.h"
#include "GameLogic/app/DLogger.h"
#include "GameLogic/app/QorPlatform.h"
#include "GameLogic/common/ImageLoaderMgr.h"
#include "GameLogic/events/ICommUI.h"
#include "GameLogic/events/IHeadSettingUI.h"
#include "GameLogic/login/PlatformConfigMgr.h"
#include "GameLogic/mainui/head/HeadNetMgr.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/role/FuncOpenMgr.h"
#include "GameLogic/ui/Tip.h"
#include "GameLogic/ui/waiting/WaitIds.h"
#include "GameProto/texts/MainUiTexts.h"

namespace TzGame::PhotoUpload {
namespace {

constexpr int kGalleryMaxSize = 128;
constexpr size_t kLongestAddress = 59;

// Either `ret` is 1 or more, the service's error code, and `file` is empty, or `ret` is 0 and
// `file` holds the address, if the reply had one.
struct UploadReply {
  int ret = 0;
  std::string file;
};

// Empty for a reply of another form.
UploadReply ReadUploadReply(const std::string& response) {
  const DJsonDataPtr reply = response.empty() ? nullptr : DJson::Deserialize(response);
  if (!reply) return {};
  try {
    // A reply with ret 3 becomes {3, ""} and its code is shown to the player. One with ret 0 but
    // no data becomes {0, ""}, which the caller reports as a malformed reply.
    if (const int ret = reply->GetIntDataByKey("ret"); ret >= 1) return {ret, ""};
    const DJsonDataPtr data = reply->GetJsonDataByKey("data");
    return {0, data ? data->GetStringDataByKey("file").value_or("") : ""};
  } catch (const GameError&) {
    return {};
  }
}

void ParseUploadRespone(CSMsgResult result, const std::string& response, const Delegate<void()>& onStored) {
  if (result != CSMsgResult::NoError) return Tip(TextDefine::ID_lABEL_HEAD_UPLOAD_FAILED_TIP, result);
  const UploadReply reply = ReadUploadReply(response);
  if (reply.ret >= 1) return Tip(TextDefine::ID_lABEL_HEAD_UPLOAD_FAILED_TIP, reply.ret);
  // An address of 59 bytes passes, one of 60 is refused.
  if (reply.file.empty() || reply.file.size() > kLongestAddress) {
    DLogger::Error("upload_img response: {0}", response);
    return Tip(TextDefine::ID_LABEL_HEAD_JSON_ERROR_TIP);
  }
  HeadNetMgr::Instance().SendUploadPhotoReq(reply.file);
  // Runs right after the request is sent, without waiting for the game server's answer.
  onStored();
}

}  // namespace

void SelectAlbum() {
  if (!FuncOpenMgr::Instance().CheckFuncOpen(ResDef::FuncType::FUNC_TYPE_CUSTOM_HEAD, ShowTip::Yes)) return;
  // Desktops leave here, before any of the gallery calls.
  if (QorPlatform::IsPcOrEditorPlatform()) return IHeadSettingUI::ShowPlayerChooseLocalPhotoUI();
  if (!DQorLib::HavePhotoGallery()) return Tip(TextDefine::ID_LABEL_HEAD_CHECK_PHOTOGALLERY);
  DPhotoGallery::RequestPermission();
  // The permission is read directly after it was asked for, and anything but Granted ends the
  // attempt.
  if (DPhotoGallery::CheckPermission() != GalleryPermission::Granted) return;
  DPhotoGallery::GetImageFromGallery([](const std::string& path) { UploadPhoto(path); }, "", "image/*",
                                     kGalleryMaxSize);
}

void UploadPhoto(const std::string& path, const Delegate<void()>& onStored) {
  if (path.empty()) return DLogger::Error("pick image failed: path empty");
  std::string failure;
  std::optional<Bytes> picture = DFileUtil::ReadFile(path, failure);
  if (!picture) {
    DLogger::Error("pick image[{0}] failed, error[{1}]", path, failure);
    return Tip(TextDefine::ID_LABEL_HEAD_LOAD_IMAGE_FAILED_TIP);
  }

  Engine::WebForm form;
  // The bytes are moved into the form, so `picture` must not be read after this.
  form.files.push_back({"upload_img", std::move(*picture), ImageLoaderMgr::GetFileNameByPath(path),
                        ImageLoaderMgr::GetImageMineByPath(path)});
  const auto onReply = [role = CurrentRole(), onStored](CSMsgResult result, const std::string& response) {
    // Closed before the role is looked at, so the wait window goes away even when the reply is
    // dropped.
    ICommUI::FinWaitUI(WaitIds::kHeadUpload);
    // The photo must not go to whoever has logged in meanwhile.
    if (role) ParseUploadRespone(result, response, onStored);
  };
  // Shown before the request starts, so that even an immediate reply finds it open and can close
  // it.
  ICommUI::ShowWaitUI(WaitIds::kHeadUpload);
  DHttpRequest::Request(PlatformConfigMgr::Instance().UploadImageUrlPath().value_or(""), form, onReply);
}

}  // namespace TzGame::PhotoUpload
