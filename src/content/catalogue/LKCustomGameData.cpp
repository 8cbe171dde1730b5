#include "content/catalogue/LKCustomGameData.h"

#include "common/log/LKLogger.h"
#include "content/catalogue/CourseInfo.h"
#include "content/settings/LKRemoteConfigManager.h"
#include "engine/fields/RecordText.h"
#include "engine/scene/World.h"
#include "framework/ZMBase.h"

#include <algorithm>

ENGINE_RECORD(LK::Core::LKCustomGameData)

namespace LK::Core {

bool LKCustomVideoData::IsStreamed() const {
  return !hlsVideoUrl.empty() && Inkleaf::LKRemoteConfigManager::Instance().IsAdaptiveStreamEnabled();
}

const LKCustomGameData& LKCustomGameData::Current() {
  struct Parsed {
    std::string text;
    LKCustomGameData data;
  };
  Parsed& parsed = engine::World::Get().Part<Parsed>();
  const std::string& text = ZM::Base::ZMBase::Instance().RuntimeCoreData().gameInformationData.customGameData;
  if (text != parsed.text) {
    parsed = {.text = text};
    engine::ReadRecord(parsed.data, std::string_view(text));
  }
  return parsed.data;
}

const LKCustomVideoData* LKCustomGameData::GetVideoData(const std::string& taskId) const {
  const auto found = std::ranges::find(videos, taskId, &LKCustomVideoData::taskId);
  if (found != videos.end()) return &*found;
  Inkleaf::LKLogger::LogError("Can't find " + taskId + "'s video url from LKCustomeGameData!");
  return nullptr;
}

const LKCustomVideoData* LKCustomGameData::GetVideoData(const CourseTaskInfo& task) const {
  const auto own = std::ranges::find(videos, task.id, &LKCustomVideoData::taskId);
  return own != videos.end() ? &*own : GetVideoData(task.writtenId.empty() ? task.id : task.writtenId);
}

}  // namespace LK::Core
