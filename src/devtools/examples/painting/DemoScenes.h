#pragma once

#include "lesson/painting/Painting.h"

namespace engine {
class Button;
class Text;
}  // namespace engine

// Small scenes that show what painting can do: ./run --scene ParentScene

namespace ZM::Painting::Examples {

namespace SceneLoader {
void LoadScene(const std::string& sceneName);
}

class ParentScene : public engine::Component {
 public:
  void LoadDrawingExample() { SceneLoader::LoadScene("DrawingExample"); }
  void Load3DDrawingExample() { SceneLoader::LoadScene("Drawing3DExample"); }
};
ENGINE_DESCRIBE(ParentScene, (engine::Component), (LoadDrawingExample, Load3DDrawingExample))

/// Moves a brush over a model that can rotate.
class BasicDemo : public engine::Component {
 public:
  engine::Ref<engine::SceneObject> autopainter, model;
  bool modelIsRotating = false;

  void OnBackButton() { SceneLoader::LoadScene("ParentScene"); }
  void OnRotatePress() { modelIsRotating = !modelIsRotating; }

  void OnFrame() override;
};
ENGINE_DESCRIBE(BasicDemo, (engine::Component), (autopainter, model, modelIsRotating, OnBackButton, OnRotatePress))

/// Makes plain pictures paintable at the press of a button.
class PaintingDemo : public engine::Component {
 public:
  std::vector<engine::Ref<engine::SceneObject>> objs;
  engine::Asset<engine::Texture> empty;
  std::vector<engine::Ref<PaintingDrawer>> drawers;  // these may paint on the pictures afterwards
  engine::Ref<engine::Button> activateButton;

  void OnActivateButton();
  void OnBackButton() { SceneLoader::LoadScene("ParentScene"); }
};
ENGINE_DESCRIBE(PaintingDemo, (engine::Component),
                (objs, empty, drawers, activateButton, OnActivateButton, OnBackButton))

/// Shows the frame rate in the text on its object, which can be dragged about.
class FramesPerSecond : public engine::Component {
 public:
  bool updateColor = true, allowDrag = true;
  float frequency = 0.5f;  // seconds between two updates
  int nbDecimal = 2;

  void OnStarted() override;
  void OnFrame() override;

 private:
  float seconds = 0;
  int frames = 0;
};
ENGINE_DESCRIBE(FramesPerSecond, (engine::Component), (updateColor, allowDrag, frequency, nbDecimal))

}  // namespace ZM::Painting::Examples
