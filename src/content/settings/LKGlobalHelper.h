#pragma once

#include "engine/base/Event.h"
#include "engine/base/Ref.h"
#include "engine/fields/Describe.h"

#include <string>
#include <string_view>

namespace Inkleaf {

/// Shows the downloads of the start, which nobody is asked about.
struct IHotUpdateScreen {
  virtual ~IHotUpdateScreen() = default;
  virtual void DisplayDownloadRequest(float sizeInMb, engine::Callback<bool> callback) = 0;
  /// From 0 to 1.
  virtual void ShowProgress(float percent, bool ignoreRefreshRate) = 0;
};

/// State that the start and the main pages share, and partly store for the next run.
namespace LKGlobalHelper {

/// Preferences hold the names.
enum class AgeLevel { None, L0, L1, L2, L3, L4, L5, L6, L7, All };
ENGINE_DESCRIBE_ENUM(AgeLevel, None, L0, L1, L2, L3, L4, L5, L6, L7, All)

/// The level whose semester the main pages show.
AgeLevel& TargetAgeLevel();
std::string CurrentKidID();

/// The level of the active kid.
AgeLevel LatestLearntAgeLevelWhenUserQuit();
void SetLatestLearntAgeLevelWhenUserQuit(AgeLevel level);
/// An exercise of an unknown semester changes nothing.
void UpdateLatestLearntAgeLevel(std::string_view exerciseID);

void SetAgeSelectPopupShowed();
bool GetAgeSelectPopupShowed();
AgeLevel AgeSelectPopupSelectedAgeLevel();
/// Also changes TargetAgeLevel.
void SetAgeSelectPopupSelectedAgeLevel(AgeLevel level);

bool RemoveBlueLightEnabled();
void SetRemoveBlueLightEnabled(bool on);
engine::Event<bool>& OnRemoveBlueLightChanged();

/// True all through the application's first run.
bool CheckFirstTimeEnterAppAndMark();

/// Releases unused assets after the objects destroyed in this frame are gone, and then calls back.
void CleanMemory(engine::Callback<> OnMemoryCleaned = {});

struct PreloadingState {
  bool isShowingHotUpdateDownloadPage = false;  // downloads go to `screen`, not to a page of their own
  bool isDownloadingHotUpdateConfig = false;    // the catalogue comes first
  engine::Ref<IHotUpdateScreen> screen;
};
PreloadingState& Preloading();

}  // namespace LKGlobalHelper

struct LKGameLogicHelper {
  static bool IsOverseaUser();
};

}  // namespace Inkleaf
