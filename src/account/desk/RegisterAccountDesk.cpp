#include "account/desk/MakersOnDesk.h"
#include "account/desk/NativeCarrier.h"
#include "account/desk/ZMQDSEditorSimulator.h"
#include "account/outside/ZMAccountPhotoSaver.h"
#include "common/native/NativeGallery.h"
#include "engine/fields/RegisterClass.h"
#include "engine/native/NativeClasses.h"

void RegisterAccountDesk() {
  using namespace ZM::Account;
  engine::RegisterClasses<HuaweiOnDesk, XiaomiOnDesk>();
  engine::NativeClasses::Add<NativeCarrier>("com.zumoko.qds.ZMQDSSDKHelper");
  engine::NativeClasses::Add<Inkleaf::NativeGallery>(ZMAccountPhotoSaver::kNativeClass);
  engine::NativeClasses::Add<ZMQDSEditorSimulator>("ZMQDSWrapperEditor");
}
