/*
 * Sends the requests about costumes and turns the answers into UI events. The events carry an id,
 * not the changed data, so listeners read the new state from the role.
 */
#include "GameLogic/pet/fashion/FashionNetMgr.h"

#include "GameLogic/events/IFashionUI.h"
#include "GameLogic/net/Ask.h"
#include "GameLogic/pet/fashion/FashionInfo.h"
#include "GameProto/net/FashionMessages.h"

namespace TzGame {

// A mount has a window that shows it off already.
void FashionNetMgr::ActiveFashionReq(uint32_t fashionId) {
  // The callback runs after this function has returned, so it holds its own copy of the id.
  Ask(net::CSActiveFashionReq{.FashionID = static_cast<int32_t>(fashionId)}, [fashionId] {
    // The type comes from the table, so a bare FashionInfo is enough and the role's data isn't
    // needed.
    if (FashionInfo(fashionId).FashionType() != ResDef::FashionType::HorseFashionType) {
      IFashionUI::ShowFashionActiveUI(fashionId);
    }
    IFashionUI::ActiveFashionSuccessResult(fashionId);
  });
}

void FashionNetMgr::WearFashionReq(uint32_t fashionId) {
  Ask(net::CSWearFashionReq{.FashionID = static_cast<int32_t>(fashionId)},
      [fashionId] { IFashionUI::WearFashionSuccessResult(fashionId); });
}

void FashionNetMgr::UnWearFashionReq(uint32_t fashionId) {
  Ask(net::CSUnWearFashionReq{.FashionID = static_cast<int32_t>(fashionId)},
      [fashionId] { IFashionUI::UnWearFashionSuccessResult(fashionId); });
}

// A refusal is reported with id 0, so listeners have to go by the flag and can't tell which
// costume it was.
void FashionNetMgr::UpQualityFashionReq(uint32_t fashionId) {
  Ask(net::CSUpFashionQualityReq{.FashionID = static_cast<int32_t>(fashionId)},
      [fashionId] { IFashionUI::UpQualityFashionResult(fashionId, /*success=*/true); },
      {.onRefused = [](const net::ProtoResult&) { IFashionUI::UpQualityFashionResult(0, /*success=*/false); }});
}

// No success event follows; the outcome shows in the role's data.
void FashionNetMgr::ReqFashionYuanFenUpLv(uint32_t yuanFenId) {
  Ask(net::CSUpFashionYuanfenLevelReq{.YuanfenID = static_cast<int32_t>(yuanFenId)});
}

}  // namespace TzGame
