// What a feature tells the up-star window, which knows nothing of costumes or mounts.
//
//   OpenUpStarUI({.GetDataFunc = [id] { return StarOfCostume(id); },
//                 .RefrshEventType = IFashionUI::UpdateFashionData});
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "GameLogic/app/events/GameEvent.h"
#include "GameLogic/role/Cost.h"
#include "GameProto/ResDef/ResAttrImpactData.h"

namespace TzGame {

// A block without attributes, description or first material is left out.
struct UpStarParam {
  int m_curStarCnt = 0;
  std::string m_textTitleName = {};
  std::string m_icon = {};
  std::string m_textProTitle = {};
  std::string m_textDesTitle = {};
  std::string m_textDes = {};
  std::string m_textMaterialTitle = {};
  std::vector<ResDef::ResAttrImpactData> m_attrImpactDatas = {};
  std::vector<ResDef::ResAttrImpactData> m_nextAttrImpactDatas = {};  // matched by position
  Cost m_material = {};
  Cost m_material2 = {};  // pays in place of the first
  // It checks the costs and sends the request.
  Delegate<void()> BtnCB = {};
  std::string m_textMaxStar = {};  // stands in place of the button at the top
  bool m_isMaxStar = false;
};

struct UpStarDataHanlde {
  // Asked again on the event and after each change of the bag. Nothing closes the window.
  Delegate<std::optional<UpStarParam>()> GetDataFunc;
  std::optional<EventId> RefrshEventType = {};
};

void OpenUpStarUI(const UpStarDataHanlde& handle);

}  // namespace TzGame
