/*
 * Connects the names of phone classes to the C++ types that answer for them. The strings are keys
 * and independent of the C++ names: a type can be renamed without touching its key, but a changed
 * key no longer matches callers that use the old one.
 */
#include "common/native/NativeDialogClasses.h"
#include "common/native/NativeExpansionFile.h"
#include "common/native/NativeGallery.h"
#include "common/native/NativeSettings.h"
#include "common/native/NativeSharing.h"
#include "engine/native/NativeClasses.h"
#include "engine/native/Permissions.h"

void RegisterCommonNative() {
  using namespace Inkleaf;
  using engine::NativeClasses;
  NativeClasses::Add<engine::Permissions>("com.zumoko.permissionhelper.PermissionHelper");
  NativeClasses::Add<NativePopup>("com.zumoko.zmnativeutility.ZMNativePopupAndroid");
  NativeClasses::Add<NativeActionSheet>("com.zumoko.zmnativeutility.ZMNativeActionSheetAndroidActivity");
  NativeClasses::Add<NativeUpdateAlert>("com.zumoko.zmupdateralert.ZMUpdaterAlert");
  // The only key here without a package prefix.
  NativeClasses::Add<NativeStorageDialog>("EngineToAndroidBridge");
  NativeClasses::Add<NativeExpansionFile>("com.zumoko.expansionfile.ExpansionFileDownloader");
  NativeClasses::Add<NativeSharing>("com.zumoko.base.nativesharing.ZMBaseNativeSharingAndroid");
  // NativeReporter has no entry of its own, since it only serves as the base of this type and
  // NativeAppLauncher.
  NativeClasses::Add<NativeGallery>(
      "com.zumoko.zmmycenter.utilities.photosaving.ZMMyCenterUtils_PhotoSavingHelperAndroid");
  NativeClasses::Add<NativeAppLauncher>(
      "com.zumoko.zmmycenter.utilities.applauncher.ZMMyCenterUtils_AppLauncherHelperAndroid");
  NativeClasses::Add<NativeStore>("com.zumoko.zmmycenter.AboutAppReviewHelper");
  NativeClasses::Add<NativeSettings>("com.zumoko.zmbase.ZMBaseAndroidSettings");
}
