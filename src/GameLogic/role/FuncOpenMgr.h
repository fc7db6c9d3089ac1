// Which functions of the game the server has opened for the role. Every feature asks here before it shows itself:
//
//   if (!FuncOpenMgr::Instance().CheckFuncOpen(FuncType::FUNC_TYPE_HORSE, ShowTip::Yes)) return;
//
// A function's name, icon and condition are Table<FuncOpenConfig>().Find(type).
#pragma once

#include <map>
#include <vector>

#include "GameLogic/app/DataCenterModule.h"
#include "GameLogic/app/ShowTip.h"
#include "GameLogic/role/FuncOpenTypeList.h"
#include "GameProto/ResDef/FuncType.h"
#include "QorProtoBase/Ref.h"

namespace Engine {
class SceneObject;
}

namespace TzGame {

class FuncOpenMgr : public DataCenterModule<FuncOpenMgr> {
 public:
  void Init() override;
  void OnLoginData() override { ReqFuncOpenData(); }
  void OnRoleLogout() override { m_state = {}; }
  void ReqFuncOpenData();

  // The tip says what opens a locked function.
  bool CheckFuncOpen(ResDef::FuncType funcType, ShowTip showTip = ShowTip::No) const {
    return CheckFuncOpenUint(static_cast<uint32_t>(funcType), showTip);
  }
  bool CheckFuncOpenUint(uint32_t funcType, ShowTip showTip = ShowTip::No) const;

  // The button to which the cards of a function's newly opened children fly. It is forgotten when it is destroyed.
  void AddTransform(ResDef::FuncType funcType, Engine::SceneObject* button);
  Engine::SceneObject* GetTransform(ResDef::FuncType funcType) const;

 private:
  struct State {
    bool hasFirstList = false;
    std::vector<uint32_t> openFuncList;  // in the order of their arrival
    std::map<ResDef::FuncType, Ref<Engine::SceneObject>> buttons;
  };

  void CheckOpenList(std::span<const uint32_t> listed);

  State m_state;
};

}  // namespace TzGame
