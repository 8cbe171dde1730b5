#pragma once

#include "engine/fields/Describe.h"
#include "engine/scene/Component.h"

#include <cstdint>
#include <filesystem>
#include <map>
#include <memory>
#include <optional>
#include <span>
#include <vector>

namespace engine {
class AudioClip;
}

namespace LK::Core {

enum class LKFileType { Audio, Video, Image };
ENGINE_DESCRIBE_ENUM(LKFileType, Audio, Video, Image)

/// Keeps files from the web, such as the recordings of a report, until nobody has used them for 30 days.
class LKFileCache : public engine::Component {
 public:
  using Bytes = std::vector<std::uint8_t>;
  using AudioCallback = engine::Callback<std::shared_ptr<engine::AudioClip>>;

  static LKFileCache& Instance();

  static std::filesystem::path GetCacheRootPath();
  static std::filesystem::path GetCacheRegistryPath() { return GetCacheRootPath() / "Registry.json"; }
  /// Empty for an empty name, and for one that leads out of its type's folder.
  static std::filesystem::path GetCacheFilePath(LKFileType fileType, std::string_view fileName);

  bool HasFileCache(LKFileType type, std::string_view fileName) const;
  /// Returns its path, or null if writing failed.
  std::optional<std::filesystem::path> CacheFile(LKFileType type, std::string_view fileName,
                                                 std::span<const std::uint8_t> file);
  // These call back later, with null if the file is missing or invalid; it is then removed from the cache.
  void ReadFileFromCache(LKFileType fileType, std::string_view fileName,
                         engine::Callback<const std::optional<Bytes>&> onReadComplete);
  void ReadAudioFromCache(const std::string& fileName, AudioCallback onReadComplete);

  /// A child's recording of an exercise is an Audio file, too.
  static std::string VoiceRecordingName(const std::string& courseId, const std::string& taskId,
                                        const std::string& exerciseId) {
    return "C" + courseId + "T" + taskId + "E" + exerciseId;
  }
  bool HasVoiceRecordingCache(const std::string& courseId, const std::string& taskId,
                              const std::string& exerciseId) const {
    return HasFileCache(LKFileType::Audio, VoiceRecordingName(courseId, taskId, exerciseId));
  }
  void CacheVoiceRecording(const std::string& courseId, const std::string& taskId, const std::string& exerciseId,
                           std::span<const std::uint8_t> recording) {
    CacheFile(LKFileType::Audio, VoiceRecordingName(courseId, taskId, exerciseId), recording);
  }
  void ReadVoiceRecordingFromCache(const std::string& courseId, const std::string& taskId,
                                   const std::string& exerciseId, AudioCallback onReadComplete) {
    ReadAudioFromCache(VoiceRecordingName(courseId, taskId, exerciseId), std::move(onReadComplete));
  }

  /// Deletes all files whose names begin like this.
  void ForgetAll(LKFileType type, std::string_view beginning);

  void SaveFileRegistry();

  void OnCreated() override;
  void OnPause(bool paused) override;

 private:
  void RemoveOutdated();
  void Forget(const std::filesystem::path& path, std::string_view error);

  std::map<std::string, std::int64_t> cacheRegistry;  // when each path was last used
};

}  // namespace LK::Core
