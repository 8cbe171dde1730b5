#include "engine/native/RegisterNative.h"

#include "engine/fields/RegisterClass.h"
#include "engine/native/NativeClasses.h"
#include "engine/native/NativeDialogClasses.h"
#include "engine/native/NativeDialogView.h"
#include "engine/native/NativeDialogs.h"
#include "engine/native/NativeSettings.h"
#include "engine/native/NativeSharing.h"
#include "engine/native/Permissions.h"
#include "engine/run/ScriptWords.h"

namespace engine {
namespace {

Routine AnswerDialog(ScriptLine line) {
  NativeDialogs::Instance().AnswerNext(line.Text(0));
  co_return;
}

Routine ShowDialogs(ScriptLine) {
  NativeDialogs::Instance().SetPresenter(std::make_shared<DialogsOnScreen>());
  co_return;
}

}  // namespace

void RegisterNative() {
  RegisterClasses<NativeDialogView>();
  NativeClasses::Add<Permissions>("com.zumoko.permissionhelper.PermissionHelper");
  NativeClasses::Add<NativePopup>("com.zumoko.zmnativeutility.ZMNativePopupAndroid");
  NativeClasses::Add<NativeActionSheet>("com.zumoko.zmnativeutility.ZMNativeActionSheetAndroidActivity");
  NativeClasses::Add<NativeUpdateAlert>("com.zumoko.zmupdateralert.ZMUpdaterAlert");
  NativeClasses::Add<NativeStorageDialog>("EngineToAndroidBridge");
  NativeClasses::Add<NativeSharing>("com.zumoko.base.nativesharing.ZMBaseNativeSharingAndroid");
  NativeClasses::Add<NativeSettings>("com.zumoko.zmbase.ZMBaseAndroidSettings");
  ScriptWords::Add(
      {"answer", "CHOICE", "the next dialog of the device's system is answered with this choice", AnswerDialog});
  ScriptWords::Add({"dialogs", "", "dialogs of the device's system are shown from here on, to be tapped", ShowDialogs});
}

}  // namespace engine
