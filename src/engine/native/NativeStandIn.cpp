#include "engine/native/NativeStandIn.h"

#include "engine/base/Log.h"
#include "engine/base/MainThread.h"
#include "engine/scene/World.h"

#include <fmt/ranges.h>

namespace engine {
namespace {

void Deliver(const std::string& name, const std::string& method, const std::string& text) {
  int heard = 0;
  if (const SceneObject* object = World::Get().scenes.FindObject(name)) {
    const WiredValue with = text;
    const auto components = object->Components();
    for (Component* component : std::vector(components.begin(), components.end())) {
      for (const OperationInfo& operation : component->Class().operations) {
        if (operation.name != method || !operation.accepts(with) || component->IsDestroyed()) continue;
        ++heard;
        Guarded(component, [&] { operation.call(*component, with); });
      }
    }
  }
  if (!heard)
    log::Error("a native answer found nobody: no component of {} has the operation {} with a text", name, method);
}

}  // namespace

NativeValue NativeStandIn::Call(std::string_view method, const Arguments& arguments) {
  const auto found = methods.find(method);
  if (found != methods.end()) return found->second(arguments);
  std::vector<std::string_view> names;
  for (const auto& [name, call] : methods) names.push_back(name);
  throw std::invalid_argument(fmt::format("there is no such method; there are {}", fmt::join(names, ", ")));
}

void NativeStandIn::Send(std::string object, std::string method, std::string text) {
  MainThread::Post([=] { Deliver(object, method, text); });
}

void NativeStandIn::Answer(NativeAnswer answer, std::string text) {
  MainThread::Post([=] { answer(text); });
}

}  // namespace engine
