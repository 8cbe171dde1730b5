#include "framework/data/ZMBaseData.h"

#include "common/log/ZMLogger.h"
#include "engine/assets/Resources.h"
#include "engine/fields/Records.h"
#include "engine/run/Application.h"

namespace ZM::Base {

ZMBaseRuntimeCoreData ZMBaseData::GetRuntimeCoreData() {
  constexpr auto tag = "<color=orange>ZMBaseData</color>";
  ZMLogger::Log(tag, "Reading runtime core data.");
  ZMBaseRuntimeCoreData data;
  const auto text = engine::Resources::Text("ZMBaseRuntimeData.json");
  if (text && !text->empty()) engine::ReadRecord(data, *text);
  if (const std::string& edition = engine::Application::Edition(); !edition.empty()) {
    const auto changes = engine::Resources::Text("editions/" + edition + ".json");
    if (!changes || !engine::ReadRecord(data, *changes)) ZMLogger::LogError(tag, "There is no edition " + edition);
  }
  ZMLogger::Log(tag, "Reading device information data.");
  return data;
}

}  // namespace ZM::Base
