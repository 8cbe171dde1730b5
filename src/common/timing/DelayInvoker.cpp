#include "common/timing/DelayInvoker.h"

#include "engine/scene/World.h"

namespace Inkleaf {

DelayInvoker& DelayInvoker::Instance() { return engine::World::Get().Persistent<DelayInvoker>("DelayInvoker"); }

engine::Routine DelayInvoker::InvokeRoutine(engine::Ref<engine::Component> owner, double delay,
                                            engine::Callback<> callback) {
  co_await engine::Seconds(delay);
  if (owner) callback();
}

}  // namespace Inkleaf
