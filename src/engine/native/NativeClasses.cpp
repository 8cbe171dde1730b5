#include "engine/native/NativeClasses.h"

#include "engine/scene/World.h"

namespace engine {
namespace {

template <class Maker>
std::map<std::string, Maker>& Makers() {
  static std::map<std::string, Maker> makers;
  return makers;
}

struct StaticOnes {
  std::map<std::string, std::shared_ptr<NativeStandIn>> byName;
};

}  // namespace

void NativeClasses::Add(std::string name, Maker make) { Makers<Maker>()[std::move(name)] = make; }

std::shared_ptr<NativeStandIn> NativeClasses::Make(const std::string& name) {
  const auto known = Makers<Maker>().find(name);
  return known == Makers<Maker>().end() ? nullptr : known->second();
}

std::shared_ptr<NativeStandIn> NativeClasses::Static(const std::string& name) {
  auto& one = World::Get().Part<StaticOnes>().byName[name];
  if (!one) one = Make(name);
  return one;
}

}  // namespace engine
