// The spirits of magic treasures (HunLing) as cells, lists and tips show them.
#pragma once

#include <string>

#include "GameLogic/common/rewards/BootyHelper.h"
#include "GameProto/ResDef/ResAttrImpactData.h"
#include "GameProto/net/CSFaBaoSpiritEntry.h"
#include "UI/treasure/FaBaoSpirits.ui.h"

namespace TzGame {

class EquipItem;

namespace FaBaoHunLing {

// Looks wherever the current role may have it; null when it is gone.
const net::CSFaBaoSpiritEntry* Find(uint32_t gid);
ResDef::ColorQuality QualityOf(const net::CSFaBaoSpiritEntry& spirit);
// The look of the goods that stand for the spirit.
BootyBaseShowData LookOf(const net::CSFaBaoSpiritEntry& spirit);
void Show(EquipItem& cell, const net::CSFaBaoSpiritEntry& spirit);
std::string AptitudeText(const net::CSFaBaoSpiritEntry& spirit);
// "攻击+3%", behind the words of the table.
std::string BonusText(const std::string& words, const ResDef::ResAttrImpactData& bonus);

}  // namespace FaBaoHunLing

// A spirit with its level and aptitude, or an empty place. What can be done with it there is its owner's to add.
class FaBaoFuHunCondiItem : public FaBaoFuHunCondiItem_tpl {
 public:
  void Fill(const net::CSFaBaoSpiritEntry* spirit);
};

}  // namespace TzGame
