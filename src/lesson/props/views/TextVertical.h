#pragma once

#include "engine/ui/Text.h"

namespace Inkleaf {

/// Lays its text out as old poems are: in columns from top to bottom, the first one at the right.
class TextVertical : public engine::Text {
 public:
  bool IsVirtical = true;

 private:
  std::shared_ptr<const engine::Mesh> Letters(float pixelsPerUnit) const override;

  mutable std::shared_ptr<const engine::Mesh> columns;
  mutable std::uint64_t madeFrom = 0;  // the revision of the letters in lines
  mutable engine::Box madeFor;
};
ENGINE_DESCRIBE(TextVertical, (engine::Text), (IsVirtical))

}  // namespace Inkleaf
