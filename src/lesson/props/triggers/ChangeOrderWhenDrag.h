#pragma once

#include "engine/stage/Groups.h"
#include "input/drag/ZMDrag.h"

namespace Inkleaf {

/// Draws its object in front of others while it is dragged.
class ChangeOrderWhenDrag : public engine::Component {
 public:
  int offset = 1;

  void OnStarted() override;

 private:
  engine::Ref<engine::SortingGroup> mySortingGroup;
};
ENGINE_DESCRIBE(ChangeOrderWhenDrag, (engine::Component), (offset))

struct ValueMapping {
  bool boolValue = false;
  engine::Color colorValue;
};
ENGINE_DESCRIBE(ValueMapping, (), (boolValue, colorValue))

/// Sets a graphic's colour by a boolean value, such as a toggle's.
class ValueChangeHelper : public engine::Component {
 public:
  std::vector<ValueMapping> valueMappingList;
  engine::Ref<engine::Graphic> graphic;

  void OnValueChange(bool flag);
};
ENGINE_DESCRIBE(ValueChangeHelper, (engine::Component), (valueMappingList, graphic, OnValueChange))

}  // namespace Inkleaf
