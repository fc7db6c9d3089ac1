// The requests that differ only in the kind of the item, and the question before a request that can't be undone.
#pragma once

#include <cstdint>
#include <string>

#include "QorProtoBase/Delegate.h"

namespace TzGame {

class TianFuInfo;
class UIBase;

void WearTianFu(const TianFuInfo& item, uint32_t pos);
void UnWearTianFu(const TianFuInfo& item);
void UpLevelTianFu(const TianFuInfo& item, uint32_t times);
void RefineTianFu(const TianFuInfo& item);

// With a box to be asked no more, which the player has to tick by himself.
void AskBefore(UIBase& owner, const Delegate<void()>& request, const std::string& title, const std::string& question,
               const std::string& skipTag);

}  // namespace TzGame
