// One choice among several texts. "Label" below it shows the chosen one; a click opens the template "DropdownList".
#pragma once

#include <string>
#include <vector>

#include "Engine/Ui/Control.h"

namespace Engine {

class Text;

class Dropdown : public Control {
 public:
  static constexpr std::string_view kTypeName = "Dropdown";

  const std::vector<std::string>& Options() const { return m_options; }
  // The first is then chosen, without a word to the listeners.
  void SetOptions(std::vector<std::string> options);
  int Value() const { return m_value; }
  // Clamped to the options.
  void SetValue(int index);
  Text* Caption();

  bool IsOpen() const { return m_list != nullptr; }
  void Open();
  void Close() { SceneObject::Destroy(m_list.Get()); }

  bool Wants(PointerAction action) const override { return action == PointerAction::Click; }
  void ListFields(Fields& fields) override;
  void OnCreated() override { ShowCaption(); }
  void OnDisabled() override { Close(); }

  // Only on a real change, by the player or by code.
  Multicast<void(int index)> onValueChanged;

 private:
  void Operate(PointerAction, const PointerEvent&) override { Open(); }
  void AddItem(const SceneObject& itemTemplate, int index);
  void PlaceList();
  void ShowCaption();

  std::vector<std::string> m_options;
  int m_value = 0;
  Ref<Text> m_caption;
  Ref<SceneObject> m_list;
};

}  // namespace Engine
