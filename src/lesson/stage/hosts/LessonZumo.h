#pragma once

#include "lesson/stage/hosts/LessonAnimal.h"

namespace ZM::LK::Core {

/// The camera that Zumo holds up. Its photos slide out of it.
class ZumoCamera : public engine::Component {
 public:
  engine::Ref<engine::SceneObject> photo;  // the parent of the photos

  void ToggleRender(bool on) { Object().SetActive(on); }
  /// Shows a template of Lesson/Photos/ in place of the previous photo.
  void PrintPhoto(const std::string& photoName);
  void ShowPhoto();
  void CleanImage();

 private:
  engine::Ref<engine::SceneObject> currentImage;
};
ENGINE_DESCRIBE(ZumoCamera, (engine::Component), (photo))

/// Zumo, who also takes photos.
class LessonZumo : public LessonAnimal {
 public:
  engine::Ref<ZumoCamera> camera;

  void Initialize() override;
  void PlayAnimation(const std::string& animationName, float crossFadeDuration = 0.1f) override;
  /// Raises the camera first if necessary. While it is up, a name that contains "hide" puts it down.
  void TakePhoto(const std::string& photoName);
  void PrintPhoto(const std::string& name);

 private:
  bool isHoldingCamera = false;
};
ENGINE_DESCRIBE(LessonZumo, (LessonAnimal), (camera, TakePhoto))

}  // namespace ZM::LK::Core
