#pragma once

#include "engine/base/Event.h"
#include "engine/scene/SceneObject.h"

// Bars that show the progress of a film.

namespace Inkleaf {

enum class VideoBarType { Unassigned, Progress, Scroller, Slider };

class ZMVideoBar : public engine::Component {
 public:
  virtual VideoBarType Type() const = 0;
  virtual void Initialize() = 0;
  virtual void SetEnable(bool) {}
  /// Shows the current position as a fraction of the film's length.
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

/// A bar with round ends, which grows along its longer side. It is never shorter than wide, so that the ends keep their
/// shape.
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

/// A bar that can be dragged.
class ZMVideoDraggedBar : public ZMVideoBar {
 public:
  float maxDistanceToUpdateVideoSeek = 0.05f;  // a longer jump is only reported at the end of the drag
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
