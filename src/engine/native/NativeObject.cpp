#include "engine/native/NativeObject.h"

#include "engine/base/Log.h"
#include "engine/native/NativeClasses.h"

namespace engine {

NativeObject NativeObject::Class(std::string name) {
  auto standIn = NativeClasses::Static(name);
  return {std::move(name), std::move(standIn)};
}

NativeObject NativeObject::New(std::string name) {
  auto standIn = NativeClasses::Make(name);
  return {std::move(name), std::move(standIn)};
}

NativeValue NativeObject::CallWith(std::string_view method, const std::vector<NativeValue>& arguments) const {
  if (!standIn) {
    log::Error("nothing stands behind the native class {}, so {} does nothing", name, method);
    return {};
  }
  try {
    return standIn->Call(method, arguments);
  } catch (const std::exception& error) {
    log::Error("the native call {}.{} failed: {}", name, method, error.what());
    return {};
  }
}

}  // namespace engine
