/*
 * Decides in two steps whether to ask for a store rating. The local conditions are checked first,
 * so that a request goes out only when they hold; the service's answer then comes to
 * OnReviewChecked, which opens the dialog. The store is asked only if the player confirms.
 */
#include "GameLogic/mainui/levelup/ReviewInvitation.h"

#include "GameBase/json/DJsonData.h"
#include "GameBase/services/DPlatform.h"
#include "GameBase/services/DQorLib.h"
#include "GameLogic/app/LocalizationManager.h"
#include "GameLogic/app/Tr.h"
#include "GameLogic/login/PlatformConfigMgr.h"
#include "GameLogic/net/HttpRequestUrl.h"
#include "GameLogic/net/QorHttpRequestUtil.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/ui/ConfirmParams.h"
#include "GameProto/Params.h"
#include "GameProto/ResDef/FuncIdDef.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/MainUiTexts.h"

namespace TzGame {
namespace {

void OnReviewChecked(CSMsgResult result, const std::string&, const DJsonData* reply) {
  // The answer arrives later, when the role may already be gone, so it is checked again.
  if (result != CSMsgResult::NoError || reply == nullptr || !CurrentRole()) return;
  // An answer without the field counts as a no: the player is not bothered on an unclear reply.
  if (!reply->ContainsKey("is_comment") || reply->GetIntDataByKey("is_comment") == 1) return;
  ButtonTipTitleConfirmUIParam dialog;
  dialog.m_title = Tr(TextDefine::ID_LABEL_COMM_TIP);
  dialog.m_content = Tr(TextDefine::ID_LABEL_REVIEW);
  dialog.m_pivotType = TextPivotType::Left;
  dialog.m_arrBtnName = {Tr(TextDefine::ID_LABEL_CANCEL_REVIEW), Tr(TextDefine::ID_LABEL_CONFIRM_REVIEW)};
  dialog.SetClickAction(dialog.kConfirmButton, [] { DQorLib::RequestStoreReivew(); });
  IConfirmUI::ShowTipTitleConfirmUI(dialog);
}

}  // namespace

void InviteToReviewIfDue() {
  if (!DPlatform::IsIosPlatform() || LocalizationManager::Instance().NeedTranslate() || !CurrentRole()) return;
  const int reviewLevel = IntParam(ResDef::FuncIdDef::GuildReviewLv);
  const std::string address = PlatformConfigMgr::Instance().CheckCommentPath().value_or("");
  // The level must match exactly: with 10 set, a rise from 9 to 11 brings no invitation.
  // std::cmp_not_equal compares the values rightly even if their signedness differs.
  if (std::cmp_not_equal(CurrentRole()->Level(), reviewLevel) || address.empty()) return;
  HttpRequestUrl url(address);
  url.AddParam("idfa", DQorLib::GetDeviceID());
  QorHttpRequestUtil::RequestHttpJsonResult(url.UrlFullPath(), OnReviewChecked);
}

}  // namespace TzGame
