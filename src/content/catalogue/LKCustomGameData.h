#pragma once

#include "engine/fields/Describe.h"

#include <string>
#include <vector>

namespace LK::Core {

struct CourseTaskInfo;

struct LKCustomVideoData {
  std::string videoUrl, hlsVideoUrl, taskId;

  /// Whether the film has an adaptive stream, and the backend's configuration allows such streams.
  bool IsStreamed() const;
  const std::string& Address() const { return IsStreamed() ? hlsVideoUrl : videoUrl; }
};
ENGINE_DESCRIBE(LKCustomVideoData, (), (videoUrl, hlsVideoUrl, taskId))

/// The course's part of the backend's configuration: the addresses of its films.
struct LKCustomGameData {
  std::vector<LKCustomVideoData> videos;

  /// The backend's last values.
  static const LKCustomGameData& Current();
  /// Null, with a line in the log, for a task without a film.
  const LKCustomVideoData* GetVideoData(const std::string& taskId) const;
  /// A repeated task that has no film of its own shows that of the task which it repeats.
  const LKCustomVideoData* GetVideoData(const CourseTaskInfo& task) const;
};
ENGINE_DESCRIBE(LKCustomGameData, (), (videos))

}  // namespace LK::Core
