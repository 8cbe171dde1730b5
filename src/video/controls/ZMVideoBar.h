#pragma once

#include "engine/base/Event.h"
#include "engine/scene/SceneObject.h"

// The bars that show the progress of a film.

namespace Inkleaf {

enum class VideoBarType { Unassigned, Progress, Scroller, Slider };

class ZMVideoBar : public engine::Component {
 public:
  virtual VideoBarType Type() const = 0;
  virtual void Initialize() = 0;
  virtual void SetEnable(bool) {}
  /// From 0 to 1.
  virtual void UpdateCurrentTime(float part) = 0;
};
ENGINE_DESCRIBE(ZMVideoBar, (engine::Component), ())

/// Fills the Image on the same object.
class ZMVideoProgressBar : public ZMVideoBar {
 public:
  VideoBarType Type() const override { return VideoBarType::Progress; }
  void Initialize() override { UpdateCurrentTime(0); }
  void UpdateCurrentTime(float part) override;
};
ENGINE_DESCRIBE(ZMVideoProgressBar, (ZMVideoBar), ())

/// Grows along its longer side, and is never shorter than it is thick: its round ends stay whole.
class ZMVideoRoundedProgressBar : public ZMVideoBar {
 public:
  VideoBarType Type() const override { return VideoBarType::Progress; }
  void Initialize() override;
  void UpdateCurrentTime(float part) override;

 private:
  bool horizontal = true;
  float minSize = -1, maxSize = -1;
};
ENGINE_DESCRIBE(ZMVideoRoundedProgressBar, (ZMVideoBar), ())

/// A bar that a finger pulls.
class ZMVideoDraggedBar : public ZMVideoBar {
 public:
  float maxDistanceToUpdateVideoSeek = 0.05f;  // a longer jump is told only when the finger lets go
  engine::Event<float> OnDragStart, OnDrag, OnDragEnd;

  bool IsDragged() const { return dragged; }

 protected:
  template <class Control>
  void Follow(Control& control);

 private:
  bool dragged = false;
  float lastScrollValue = 0;
};
ENGINE_DESCRIBE(ZMVideoDraggedBar, (ZMVideoBar), (maxDistanceToUpdateVideoSeek))

/// On the same object as a ScrollBar.
class ZMVideoScrollBar : public ZMVideoDraggedBar {
 public:
  VideoBarType Type() const override { return VideoBarType::Scroller; }
  void Initialize() override;
  void SetEnable(bool on) override;
  void UpdateCurrentTime(float part) override;
};
ENGINE_DESCRIBE(ZMVideoScrollBar, (ZMVideoDraggedBar), ())

/// On the same object as a Slider.
class ZMVideoSlider : public ZMVideoDraggedBar {
 public:
  VideoBarType Type() const override { return VideoBarType::Slider; }
  void Initialize() override;
  void SetEnable(bool on) override;
  void UpdateCurrentTime(float part) override;
};
ENGINE_DESCRIBE(ZMVideoSlider, (ZMVideoDraggedBar), ())

}  // namespace Inkleaf
