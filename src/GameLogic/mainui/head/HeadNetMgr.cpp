/*
 * Sends the requests that use, unlock, upload or delete heads, photos and frames, and passes each
 * pushed head info to HeadDataMgr. Init must run first, as it registers the two pushes. Requests
 * sent with Tell carry no handler of their own, while those sent with Ask can bring one that shows
 * a tip.
 */
#include "GameLogic/mainui/head/HeadNetMgr.h"

#include "GameLogic/mainui/head/HeadDataMgr.h"
#include "GameLogic/net/Ask.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/net/HeadMessages.h"
#include "GameProto/texts/MainUiTexts.h"

namespace TzGame {
namespace {

uint32_t HeadIdOfKey(uint64_t key) { return static_cast<uint32_t>(key >> 32); }
// The cast keeps the lowest byte: key 0x500000001 gives sex 1, and the shift above gives head 5.
uint8_t SexOfKey(uint64_t key) { return static_cast<uint8_t>(key); }
void TellOfChange() { Tip(TextDefine::ID_LABEL_HEAD_CHANGE_SUC); }

}  // namespace

void HeadNetMgr::Init() {
  OnPush<net::CSGetHeadInfoRes>([](const auto& info) { HeadDataMgr::Instance().UpdataPlayerHeadInfo(info); });
  // Setting a head is sent with Tell, so its answer is handled here, and the tip appears only if
  // the result is accepted.
  OnPush<net::CSSetHeadRes>([](const auto& answer) {
    if (Accepted(answer.Result)) TellOfChange();
  });
}

void HeadNetMgr::SendHeadInfoReq() { Tell(net::CSGetHeadInfoReq{}); }

void HeadNetMgr::SendUseReq(const PlayerHeadItemParam& entry) {
  const uint64_t id = entry.m_id;
  switch (entry.m_headImgSelectPageType) {
    case HeadUIType::Head_IconPage:
      // A photo is named by its GID alone, a system head by id and sex; the fields left out keep
      // their defaults.
      Tell(entry.IsCustom() ? net::CSSetHeadReq{.GID = id}
                            : net::CSSetHeadReq{.HeadID = HeadIdOfKey(id), .Sex = SexOfKey(id)});
      break;
    case HeadUIType::head_BorderPage: Ask(net::CSSetHeadFrameReq{static_cast<uint32_t>(id)}, TellOfChange); break;
    case HeadUIType::Chat_IconPage: Ask(net::CSSetChatFrameReq{static_cast<uint32_t>(id)}, TellOfChange); break;
  }
}

void HeadNetMgr::SendUnlockReq(const PlayerHeadItemParam& entry) {
  const uint64_t id = entry.m_id;
  switch (entry.m_headImgSelectPageType) {
    // Unlocking passes no handler, so unlike a change it shows no success tip from here.
    case HeadUIType::Head_IconPage: Ask(net::CSUnlockHeadReq{HeadIdOfKey(id), SexOfKey(id)}); break;
    case HeadUIType::head_BorderPage: Ask(net::CSUnlockHeadFrameReq{id}); break;
    case HeadUIType::Chat_IconPage: Ask(net::CSUnlockChatFrameReq{id}); break;
  }
}

void HeadNetMgr::SendUploadPhotoReq(const std::string& url) {
  // The success tip is passed along with the request and not shown at the call.
  Ask(net::CSUploadPhotoReq{url}, [] { Tip(TextDefine::ID_LABEL_HEAD_UPLOAD_PHOTO_SUCC_TIP); });
}

void HeadNetMgr::SendDeletePhotoReq(uint64_t gid) {
  Ask(net::CSDeletePhotoReq{gid}, [] { Tip(TextDefine::ID_LABEL_HEAD_DELETE_SUC); });
}

}  // namespace TzGame
