// Attributes as growth shows them: now, and in green what the next step makes of them.
//
//   m_itemAttrs->Fill(AttrStepsOfRows(level, next));
#pragma once

#include <span>

#include "GameLogic/ui/Cells.h"
#include "GameProto/ResDef/ResAttrImpactData.h"
#include "UI/common/GrowthPieces.ui.h"

namespace TzGame {

struct AttrStep {
  // With empty texts for the next step it shows the present alone.
  std::string name;
  std::string now;
  std::string next = {};
  std::string gain = {};
  std::string icon = "sparkle";
};

// One for each place in use now: what the step leaves alone shows the present alone, and what is 0 before and after
// goes, unless all is. A page that repeats the present values at the top level passes them twice. `prefix` stands
// before each name.
std::vector<AttrStep> AttrSteps(std::span<const ResDef::ResAttrImpactData> now,
                                std::span<const ResDef::ResAttrImpactData> next = {}, const std::string& prefix = {});

// For pages on which an attribute that only `next` has rises from 0: `now` with those.
std::vector<ResDef::ResAttrImpactData> WithNewAttributes(std::span<const ResDef::ResAttrImpactData> now,
                                                         std::span<const ResDef::ResAttrImpactData> next);

// Compares the AttrList of two rows, of which either may be missing.
template <class Row>
std::vector<AttrStep> AttrStepsOfRows(const Row* now, const std::type_identity_t<Row>* next) {
  if (now == nullptr) return {};
  return next ? AttrSteps(now->AttrList, next->AttrList) : AttrSteps(now->AttrList);
}

// "(↑320)", for rich texts that tell the present value before it.
std::string NextInBrackets(const std::string& next);

class AttrRow : public AttrRow_tpl {
 public:
  void Fill(const AttrStep& step, int index);
};

class AttrHalf : public AttrHalf_tpl {
 public:
  void Fill(const AttrStep& step);
};

// Up to four lines, or a note and three, share its height, and few stand in its middle; more stand in two columns,
// without their gains, and scroll beyond six. Narrowed to 560 for a dialog, it has no gains and one column.
class AttrList : public AttrList_tpl {
 public:
  // `note` is a line of words above them, such as what a star's gift does.
  void Fill(const std::vector<AttrStep>& steps, const std::string& note = {});

 private:
  Cells<AttrRow> m_rows;
  Cells<AttrHalf> m_halves;
};

// The headline "7级 → 8级"; without a next step, the present alone.
class LevelStep : public LevelStep_tpl {
 public:
  void Fill(const std::string& now, const std::string& next);
};

}  // namespace TzGame
