#pragma once

#include "engine/fields/Describe.h"
#include "engine/scene/Component.h"

#include <string>

namespace Inkleaf {

/// Gives a button its sound: { "use": "ui/Button", "UISound": "LK_SFX_Click01" }. Elsewhere an event may call Play.
class UISound : public engine::Component {
 public:
  std::string sound;

  void Play();
  void OnCreated() override;
};
ENGINE_DESCRIBE(UISound, (engine::Component), (sound, Play))

}  // namespace Inkleaf
