#pragma once

#include "engine/base/Color.h"
#include "engine/fields/Describe.h"
#include "engine/scene/Component.h"

#include <vector>

namespace ZumokoWorld::Core::Interfaces {

struct IInitializable {
  virtual ~IInitializable() = default;
  virtual bool IsInitialized() const = 0;
  virtual void Initialize() = 0;
};

struct IInvokable {
  virtual ~IInvokable() = default;
  virtual void InvokeAction() = 0;
};

}  // namespace ZumokoWorld::Core::Interfaces

namespace ZumokoWorld::Playables::ComponentUtils::Invokables {

/// Does one thing when it is invoked, by code or by an event to which an author has wired it.
class Invokable : public engine::Component,
                  public Core::Interfaces::IInitializable,
                  public Core::Interfaces::IInvokable {
 public:
  bool IsInitialized() const override { return initialized; }
  void Initialize() override { initialized = true; }
  void InvokeAction() override {}

 private:
  bool initialized = false;
};
ENGINE_DESCRIBE(Invokable, (engine::Component, Core::Interfaces::IInitializable, Core::Interfaces::IInvokable),
                (Initialize, InvokeAction))

/// Invokes all entries in their order.
inline void InvokeArray(const std::vector<engine::Ref<Invokable>>& array) {
  for (const auto& one : array) {
    if (one) one->InvokeAction();
  }
}

/// An invokable that also accepts colours.
class ColorReceiver : public Invokable {
 public:
  virtual void ReceiveColor(engine::Color) {}
  virtual void ReceiveSecondColor(engine::Color) {}
};
ENGINE_DESCRIBE(ColorReceiver, (Invokable), ())

}  // namespace ZumokoWorld::Playables::ComponentUtils::Invokables
