// Puts the numbers of rows into the texts that name them, so that a description can promise nothing else:
// "造成{AttrDamageData.Param1%}伤害" becomes "造成150%伤害".
#pragma once

#include <string>

#include "tablepacker/TableRules.h"

// `tables` are as people wrote them. A place names a column of the row, or of one that an id of it leads to:
// "{SummonSkillID>SkillBaseConfg.AttrDamageData.Param1%}". Of a list the first entry counts, unless its index is given:
// "{AttrData.1.Value}". "%" makes a rate a percentage; signs are dropped. Throws GameError for a place without a
// number.
std::string WithNumbers(const std::string& text, const JsonValue& row, const CheckedTables& tables);
