#pragma once

#include "engine/drawing/PictureAsset.h"
#include "engine/fields/Describe.h"
#include "engine/scene/Component.h"

namespace engine {

/// Makes an object with a Picture for each group of an SVG file that has an id, so that clips can move them:
/// { "Puppet": "zumo/zumo" } creates "Body", "Body/LeftArm" and so on, named like the groups.
class Puppet : public Component {
 public:
  Asset<PictureParts> parts;

  void OnCreated() override;
};
ENGINE_DESCRIBE(Puppet, (Component), (parts))

}  // namespace engine
