/*
 * Tests a role name's length against a parameter that is read anew at each call, and on refusal
 * shows one of two tips, if the caller asked for one.
 */
#include "GameLogic/login/RoleName.h"

#include "GameLogic/ui/Tip.h"
#include "GameProto/Params.h"
#include "GameProto/ResDef/FuncIdDef.h"
#include "GameProto/texts/LoginTexts.h"

namespace TzGame::RoleName {

bool CheckRoleName(std::string_view name, ShowTip showTip) {
  const int maxLength = IntParam(ResDef::FuncIdDef::RoleNameMaxLen);
  if (!name.empty() && GetStringLength(name) <= maxLength) return true;
  if (showTip == ShowTip::Yes) {
    Tip(name.empty() ? TextDefine::ID_TIPS_PLS_ENTER_NAME : TextDefine::ID_TIPS_EXCEED_MAX_ROLE_NAME_LEN);
  }
  return false;
}

}  // namespace TzGame::RoleName
