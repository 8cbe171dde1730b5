#pragma once

#include "engine/ui/Rectangle.h"

#include <vector>

namespace ZMCommon {

/// Makes the scroll view on the same object endless: items that leave it at one end return at the other.
class ZMInfiniteScrollPositioner : public engine::Component {
 public:
  bool InitializeOnAwake = false;  // otherwise its owner initialises it, once all items exist
  float treshold = 100;            // how much further items go to the right and up before they change ends

  void Initialize();
  void OnScroll(glm::vec2 position);

  void OnStarted() override;

 private:
  void Measure(engine::Rectangle& content);

  std::vector<engine::Ref<engine::Rectangle>> items;
  bool isAxis[2] = {false, false};  // horizontal, vertical
  glm::vec2 disableMargin{0};       // half the size of all items
  bool measured = false;
};
ENGINE_DESCRIBE(ZMInfiniteScrollPositioner, (engine::Component), (InitializeOnAwake, treshold, Initialize))

}  // namespace ZMCommon
