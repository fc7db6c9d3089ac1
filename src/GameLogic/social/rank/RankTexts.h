// What the ranking window says for each kind of list: its headings, and the entry of each place.
#pragma once

#include <string>

#include "GameLogic/common/rank/RankRow.h"
#include "GameProto/net/CSPlayerRankData.h"
#include "GameProto/net/CSRankIDCommonList.h"
#include "GameProto/net/CSSelfInfo.h"

namespace TzGame::RankTexts {

struct Headings {
  std::string list;
  std::string column;
};

// Empty for the kinds that have windows of their own.
Headings HeadingsOf(net::CSRankIDCommonList kind);

RankEntry EntryOf(net::CSRankIDCommonList kind, const net::CSPlayerRankData& player, int place);
// `self` is null until the list has arrived.
RankEntry OwnEntry(net::CSRankIDCommonList kind, const net::CSSelfInfo* self);

// Asks for it, since a window that has closed has emptied the lists.
void ShowOwnPlace(const TextHandle& label, net::CSRankIDCommonList kind);

}  // namespace TzGame::RankTexts
