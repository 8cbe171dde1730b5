#pragma once

#include "account/family/ZMAccountManager.h"

#include <filesystem>
#include <span>

namespace ZM::Account {

/// Knows the child who is playing, and stores that child's data on the backend.
struct ZMAccountGameDataManager {
  /// Gets the success, and the backend's game data or the address of the stored file.
  using Answer = engine::Callback<bool, const std::string&>;

  /// A child of a family; empty while nobody is signed in.
  struct Kid {
    std::string accountId;
    std::int64_t id = 0;
    bool operator==(const Kid&) const = default;
  };
  static Kid ActiveKid();
  static std::int64_t ActiveKidId() { return ActiveKid().id; }

  // While nobody is signed in these fail at once. onRestart is called for each new attempt of a stalled request.
  static void DownloadGameData(std::int64_t kidId, const std::string& data, Answer onComplete,
                               engine::Callback<int> onRestart = {});
  /// onRefused gets the backend's code, before onComplete is called.
  static void UploadGameData(std::int64_t kidId, const std::string& data, Answer onComplete,
                             engine::Callback<int> onRestart = {}, engine::Callback<int> onRefused = {});
  static void UploadFile(const std::string& category, std::span<const std::uint8_t> bytes, const std::string& fileName,
                         const std::string& extraData, Answer onComplete);
  static void UploadFile(const std::string& category, const std::filesystem::path& file, const std::string& extraData,
                         Answer onComplete);
};

}  // namespace ZM::Account
