#pragma once

#include "engine/scene/SceneObject.h"
#include "video/player/IZMVideoController.h"

// The widgets of a film's controls. The controller finds them by their type.

namespace Inkleaf {

enum class VideoImageType { Unassigned, Error };
ENGINE_DESCRIBE_ENUM(VideoImageType, Unassigned, Error)
enum class VideoTextType { Unassigned, CurrentTime, VideoDuration, InfoMessage };
ENGINE_DESCRIBE_ENUM(VideoTextType, Unassigned, CurrentTime, VideoDuration, InfoMessage)

/// On the same object as a Button.
class ZMVideoButton : public engine::Component {
 public:
  VideoButtonType videoButtonType{};
  engine::Event<VideoButtonType> OnPress;

  void SetEnable(bool on) { Object().SetActive(on); }
  void OnCreated() override;
};
ENGINE_DESCRIBE(ZMVideoButton, (engine::Component), (videoButtonType))

class ZMVideoImage : public engine::Component {
 public:
  VideoImageType videoImageType{};

  void Show(bool on) { Object().SetActive(on); }
};
ENGINE_DESCRIBE(ZMVideoImage, (engine::Component), (videoImageType))

/// On the same object as a Text.
class ZMVideoNativeText : public engine::Component {
 public:
  VideoTextType videoTextType{};

  void SetText(std::string text);
  void SetEnable(bool on) { Object().SetActive(on); }
};
ENGINE_DESCRIBE(ZMVideoNativeText, (engine::Component), (videoTextType))
using ZMVideoText = ZMVideoNativeText;

/// Fades its object and all children. While they are faded out, they get no touches.
class ZMVideoFadeable : public engine::Component {
 public:
  bool preLoading = false;  // shown only until the film is ready
  float fadeDuration = 0.5f;

  virtual void Fade(bool fadeOut, bool immediate);

 protected:
  void FadeAlpha(bool fadeOut, float seconds);
};
ENGINE_DESCRIBE(ZMVideoFadeable, (engine::Component), (preLoading, fadeDuration))

/// Like ZMVideoFadeable, but doesn't change whether the object gets touches.
class LKVideoFadeable : public ZMVideoFadeable {
 public:
  void Fade(bool fadeOut, bool immediate) override { FadeAlpha(fadeOut, immediate ? 0 : 0.5f); }
};
ENGINE_DESCRIBE(LKVideoFadeable, (ZMVideoFadeable), ())

}  // namespace Inkleaf
