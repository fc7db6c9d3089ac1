// The windows of the ZhaoCai event: the tier that stands open, with the latest wins, and the odds of all tiers.
#pragma once

#include "GameLogic/ui/Cells.h"
#include "GameProto/net/CSZhaoCaiActRatioCfgEntry.h"
#include "GameProto/net/CSZhaoCaiActRecordEntry.h"
#include "UI/festival/ZhaoCaiUI.ui.h"

namespace TzGame {

class ZhaoCaiRecordRow : public ZhaoCaiRecordRow_tpl {
 public:
  void Fill(const net::CSZhaoCaiActRecordEntry& record);
};

class ZhaoCaiUI : public ZhaoCaiUI_tpl {
 private:
  void OnCreate() override;
  void FillTier();
  static void PutIn();

  Cells<ZhaoCaiRecordRow> m_records;
};

class ZhaoCaiChanceRow : public ZhaoCaiChanceRow_tpl {
 public:
  void Fill(const net::CSZhaoCaiActRatioCfgEntry& ratio);
};

class ZhaoCaiChanceUI : public ZhaoCaiChanceUI_tpl {
 private:
  void OnCreate() override;
  void ShowTier(int index);

  Cells<ZhaoCaiChanceRow> m_rows;
};

}  // namespace TzGame
