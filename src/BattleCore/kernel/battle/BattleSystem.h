// The base of the per-battle managers, which the battle ticks in the order of their creation.
#pragma once

namespace BattleCore {

class BattleContext;

class BattleSystem {
 public:
  BattleSystem() = default;
  BattleSystem(const BattleSystem&) = delete;
  BattleSystem& operator=(const BattleSystem&) = delete;
  virtual ~BattleSystem() = default;

  void SetContext(BattleContext& context) { m_context = &context; }
  bool Init() { return OnInit(); }
  void Destroy() { OnDestroy(); }
  virtual void FixedUpdate() {}

  // Valid from OnInit on.
  BattleContext& Context() const { return *m_context; }

 protected:
  virtual bool OnInit() { return true; }
  virtual void OnDestroy() {}

 private:
  BattleContext* m_context = nullptr;
};

}  // namespace BattleCore
