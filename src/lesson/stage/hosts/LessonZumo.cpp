#include "lesson/stage/hosts/LessonZumo.h"

#include "engine/assets/Template.h"
#include "engine/base/Utf8.h"
#include "engine/tween/Tween.h"
#include "lesson/stage/LessonUtils.h"

namespace ZM::LK::Core {

using engine::Bind;

void ZumoCamera::PrintPhoto(const std::string& photoName) {
  CleanImage();
  const auto picture = engine::Resources::Load<engine::Template>("Lesson/Photos/" + photoName);
  if (!picture) return;
  currentImage = &picture->Make(&*photo);
  currentImage->ForEach([this](engine::SceneObject& part) { part.layer = Object().layer; });
  ShowPhoto();
}

void ZumoCamera::ShowPhoto() { engine::Tween::MoveLocal(*photo, engine::Axis::Y, -0.29f, 1); }

void ZumoCamera::CleanImage() {
  if (currentImage) currentImage->Destroy();
  engine::Tween::KillAll(*photo);
  photo->transform.SetLocalPosition({0, 0, 0});
}

void LessonZumo::Initialize() {
  LessonAnimal::Initialize();
  if (camera) camera->ToggleRender(false);
}

void LessonZumo::PlayAnimation(const std::string& animationName, float crossFadeDuration) {
  LessonAnimal::PlayAnimation(animationName, crossFadeDuration);
  if (animationName == AnimalGeneralAnimation::Happy) PlaySound("Zumoko_Laugh");
  if (!camera || animationName != (isHoldingCamera ? "PutDownCam" : "TakePhoto")) return;
  isHoldingCamera = !isHoldingCamera;
  // The camera appears or disappears when the arms have reached their position.
  CallAfter(isHoldingCamera ? 0.3 : 0.16, Bind(this, [this] {
              if (!isHoldingCamera) camera->CleanImage();
              camera->ToggleRender(isHoldingCamera);
            }));
}

void LessonZumo::TakePhoto(const std::string& photoName) {
  if (!isHoldingCamera) {
    PlayAnimation("TakePhoto");
    CallAfter(0.8, Bind(this, [this, photoName] { PrintPhoto(photoName); }));
  } else if (engine::utf8::Lowered(photoName).find("hide") != std::string::npos) {
    PlayAnimation("PutDownCam");
  } else {
    PrintPhoto(photoName);
  }
}

void LessonZumo::PrintPhoto(const std::string& name) {
  if (LessonUtils* stage = LessonUtils::Instance()) stage->PlayShutterEffect();
  if (camera) camera->PrintPhoto(name);
}

}  // namespace ZM::LK::Core
