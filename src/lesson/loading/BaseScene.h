#pragma once

#include "lesson/loading/Loader.h"

namespace ZM::LK::Core {

/// The controller of a scene: initialised while the loader's cover is still closed, and started once it is open. If the
/// scene wasn't opened by the loader, it starts half a second after its initialisation.
class BaseScene : public engine::Component, public Inkleaf::IEventListener<LoaderEventType> {
 public:
  virtual void DoInitialize() = 0;
  virtual void DoStart() = 0;
  virtual void OnLoaderEvent(LoaderEventType) {}
  void OnEvent(LoaderEventType event) override;

  void OnCreated() override;
};

}  // namespace ZM::LK::Core
