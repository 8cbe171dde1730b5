#pragma once

#include "engine/scene/Component.h"
#include "input/drag/ZMDrag.h"

#include <vector>

namespace Inkleaf {

/// Runs the drags that have a finger. The others cost nothing.
class ZMDragManager : public engine::Component {
 public:
  static ZMDragManager& Instance();

  void EachFrame(ZMDrag& drag, bool on) { Set(listZMUpdate, drag, on); }
  void EachStep(ZMDrag& drag, bool on) { Set(listZMFixedUpdate, drag, on); }
  void Forget(ZMDrag& drag);

  void OnFrame() override;
  void OnFixedStep() override;

 private:
  using List = std::vector<engine::Ref<ZMDrag>>;
  static void Set(List& list, ZMDrag& drag, bool on);
  static void Run(const List& list, void (ZMDrag::*call)());

  List listZMUpdate, listZMFixedUpdate;
};

}  // namespace Inkleaf
