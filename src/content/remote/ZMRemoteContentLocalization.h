#pragma once

#include <string>

namespace ZM::Common::RemoteContent {

/// The texts of the generic panels. English until the module's language is loaded.
struct ZMRemoteContentLocalization {
  static constexpr const char* moduleKey = "ZMRemoteContent";
  static constexpr const char* requestDownloadMsg =
      "This content requires to download additional assets [sizeInMb], would you like to continue?";
  static constexpr const char* downloadProgressMsg = "Downloading additional assets, please hold on...";
  static constexpr const char* downloadFailedMsg =
      "Something went wrong, please make sure you are connected to the internet and try again.";
  static constexpr const char* acceptMsg = "Accept";
  static constexpr const char* declineMsg = "Decline";
  static constexpr const char* toBackgroundMsg = "Cancel";
  static constexpr const char* closeMsg = "Close";
  static constexpr const char* loadingMsg = "Loading...";

  static void Initialize();
  static std::string GetLocalizedMessage(const std::string& targetMessage);
  static std::string GetRequestDownloadMessage(float sizeInMb);
};

}  // namespace ZM::Common::RemoteContent
