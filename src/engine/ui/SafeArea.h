#pragma once

#include "engine/fields/Describe.h"
#include "engine/scene/Component.h"

namespace engine {

/// Keeps its rectangle, which stretches over the whole canvas, clear of notches and rounded corners.
class SafeArea : public Component {
 public:
  void OnEnabled() override;
  void OnDisabled() override;

 private:
  void Fit();
};
ENGINE_DESCRIBE(SafeArea, (Component), ())

}  // namespace engine
