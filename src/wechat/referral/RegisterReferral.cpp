#include "engine/fields/RegisterClass.h"
#include "engine/native/NativeClasses.h"
#include "wechat/referral/NativeMediaPicker.h"
#include "wechat/referral/ZMReferralLogger.h"

void RegisterReferral() {
  engine::RegisterClasses<Inkleaf::ZMReferral2TextSnippet>();
  engine::NativeClasses::Add<Inkleaf::NativeMediaPicker>("com.zumoko.nativemedia.MediaPicker");
}
