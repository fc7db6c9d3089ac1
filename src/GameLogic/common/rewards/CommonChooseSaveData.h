// The ticks of the quality dialog's last use on this device; those of any other kind of choice are forgotten.
#pragma once

#include "GameLogic/app/save/ClientSaveData.h"
#include "GameLogic/common/rewards/CommonChooseParam.h"

namespace TzGame {

class CommonChooseSaveData : public BaseClientData {
 public:
  static constexpr std::string_view kTypeName = "CommonChooseSaveData";

  std::vector<int> LastChooseIndexs;
  CommonChooseType ChooseType = CommonChooseType::NoneType;

 private:
  void Serialize(DJsonData& json) const override;
  void Deserialize(const DJsonData& json) override;
  std::string ListKey() const;
};

}  // namespace TzGame
