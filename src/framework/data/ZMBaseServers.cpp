#include "framework/data/ZMBaseServers.h"

#include "engine/assets/Resources.h"
#include "engine/fields/RecordText.h"
#include "engine/run/Application.h"
#include "engine/scene/World.h"

namespace ZM::Base {
namespace {

struct Shipped {
  ZMBaseServers servers;
  Shipped() {
    if (const auto text = engine::Resources::Text("servers.json")) engine::ReadRecord(servers, *text);
  }
};

}  // namespace

const ZMBaseServers& ZMBaseServers::Get() { return engine::World::Get().Part<Shipped>().servers; }

std::string ZMBaseServers::Address(std::string address) const {
  constexpr std::string_view kBackend = "{backend}";
  const std::string& given = engine::Application::Backend();
  if (address.starts_with(kBackend)) address.replace(0, kBackend.size(), given.empty() ? backend : given);
  return address;
}

}  // namespace ZM::Base

ENGINE_RECORD(ZM::Base::ZMBaseServers)
