// A place on the JiangHu page. A locked one is grey and says what opens it.
#pragma once

#include "GameProto/ResDef/FuncType.h"
#include "UI/mainui/JiangHuPieces.ui.h"

namespace TzGame {

class JiangHuPageItem : public JiangHuPageItem_tpl {
 public:
  void SetFuncType(ResDef::FuncType funcType) { m_funcType = funcType; }
  ResDef::FuncType GetFuncType() const { return m_funcType; }

  void CheckOpen();

 private:
  ResDef::FuncType m_funcType{};
};

}  // namespace TzGame
