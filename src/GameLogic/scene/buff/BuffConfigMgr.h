// The client's view of the buffs: their stack levels and their looks.
#pragma once

#include <cstdint>
#include <unordered_map>
#include <vector>

#include "QorProtoBase/Singleton.h"

namespace ResDef {
struct BuffAttrConfig;
struct BuffConfig;
struct BuffVisualConfig;
}  // namespace ResDef

namespace TzGame {

struct BuffConfigClient {
  // The highest level that the stack count reaches, or the first.
  const ResDef::BuffAttrConfig* FindAttr(int stackNum) const;

  const ResDef::BuffConfig* buffConfig = nullptr;
  const ResDef::BuffVisualConfig* visualConfig = nullptr;  // null for a buff that is not seen
  // Stack 1, 2, 3 ... up to the first that is missing; never empty.
  std::vector<const ResDef::BuffAttrConfig*> listAttrConfig = {};
};

class BuffConfigMgr : public Singleton<BuffConfigMgr> {
 public:
  // A buff without a first stack level is fatal.
  BuffConfigMgr();

  // A miss is silent.
  const BuffConfigClient* GetBuffConfig(int buffID) const;
  const ResDef::BuffVisualConfig* GetBuffVisualConfig(int buffId) const;

 private:
  std::unordered_map<int, BuffConfigClient> m_dictBuffConfig;
};

}  // namespace TzGame
