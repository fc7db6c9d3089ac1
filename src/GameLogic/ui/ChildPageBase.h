// A page that a window's tabs switch to; see SwitchPageMgr.
#pragma once

#include <any>
#include <array>

#include "GameLogic/ui/UIWindowWidget.h"

namespace TzGame {

// What a window tells all of its pages.
using ChildPageSharData = std::array<std::any, 3>;

class ChildPageBase : public UIWindowWidget {
 public:
  // Comes after OnCreate, so the shared parameters can be read from OnPageShowed on.
  void InitData(std::shared_ptr<const ChildPageSharData> shared) { m_shareObjData = std::move(shared); }

  // Null while the parameter is not set or is of another type.
  template <class Value>
  const Value* ShareData(size_t index) const {
    return m_shareObjData ? std::any_cast<Value>(&m_shareObjData->at(index)) : nullptr;
  }
  template <class Value>
  const Value* ShareData1() const {
    return ShareData<Value>(0);
  }
  template <class Value>
  const Value* ShareData2() const {
    return ShareData<Value>(1);
  }

  virtual void OnPageShowed(int /*oldChildId*/, int /*newChildId*/) {}
  virtual void RefreshCurrentChildPage() {}

 private:
  std::shared_ptr<const ChildPageSharData> m_shareObjData;
};

}  // namespace TzGame
