#pragma once

#include "engine/assets/DataAsset.h"
#include "engine/stage/Graphic.h"
#include "input/IZMRaycastReceiverSortingProxy.h"
#include "sound/SoundInfo.h"

namespace engine {
class VectorPicture;
}

namespace Inkleaf {

/// Gives a raycast receiver the sorting order of a picture on another object.
class ZMSortingProxyExample : public engine::Component, public IZMRaycastReceiverSortingProxy {
 public:
  engine::Ref<engine::Graphic> spriteRenderer;

  int GetSortingLayerValue() const override;
  int GetOrderInLayer() const override { return spriteRenderer->order; }
};
ENGINE_DESCRIBE(ZMSortingProxyExample, (engine::Component), (spriteRenderer))

/// When the scene starts, hides its object and all children that have one of these names.
class HideObjectByName : public engine::Component {
 public:
  std::vector<std::string> objectNames;

  void OnStarted() override;
};
ENGINE_DESCRIBE(HideObjectByName, (engine::Component), (objectNames))

// These only hold data or mark an object.

struct EnemyListenListEvent : engine::Component {
  std::vector<engine::Ref<engine::SceneObject>> listOfTarget;
};
ENGINE_DESCRIBE(EnemyListenListEvent, (engine::Component), (listOfTarget))

struct GeneralAttachCompnent : engine::Component {};
ENGINE_DESCRIBE(GeneralAttachCompnent, (engine::Component), ())
struct GeneralInteractComponent : engine::Component {};
ENGINE_DESCRIBE(GeneralInteractComponent, (engine::Component), ())

}  // namespace Inkleaf

namespace FennoFeeding {

/// A character that a child may find, with its card.
struct CharacterCardAsset : engine::DataAsset {
  int CardID = 0;
  glm::vec2 ProbabilityRange{0};
  int Level = 0;
  std::string Title;
  engine::Asset<engine::VectorPicture> CardImg;
  std::string Description;
  engine::Asset<Inkleaf::SoundInfo> DescSound;
};
ENGINE_DESCRIBE(CharacterCardAsset, (engine::DataAsset),
                (CardID, ProbabilityRange, Level, Title, CardImg, Description, DescSound))

}  // namespace FennoFeeding
