// One costume to look at: on the role, or the mount or pet itself; the skin of an equipment slot on a worn piece.
#pragma once

namespace TzGame {

class EquipItem;
class FashionInfo;
class ModelView;

// A pet has a height of its own for each.
enum class FashionPlace { Window, Tips };

// A costume without a model leaves the view empty.
void ShowFashion(const FashionInfo& fashion, ModelView& view, FashionPlace place = FashionPlace::Window);

// The same, but a skin shows in the cell. False when the role wears nothing in its slot.
bool ShowFashion(const FashionInfo& fashion, ModelView& view, EquipItem& skinCell,
                 FashionPlace place = FashionPlace::Window);

}  // namespace TzGame
