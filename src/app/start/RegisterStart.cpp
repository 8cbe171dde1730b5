#include "app/navigation/LKNavigationController.h"
#include "app/start/GlobalManager.h"
#include "app/start/LKGameManager.h"
#include "app/start/LKHotUpdateController.h"
#include "app/start/LKInitialConnectionController.h"
#include "app/start/LKWelcomeUI.h"
#include "app/start/OBBDownloadManager.h"
#include "app/start/ZMAndroidNativePopUp.h"
#include "app/start/ZMStarter.h"
#include "app/start/ZMStarterVideo.h"
#include "engine/fields/RegisterClass.h"

void RegisterStart() {
  using namespace Inkleaf;
  engine::RegisterClasses<ZMStarterFader, ZMStarterLogo, ZMStarterVideo, ZMStarterPlayer, ZMStarter, ZMStarterProxy,
                          LKHotUpdateController, LKGameManager, GlobalManager>();
  engine::RegisterClasses<LKInitialConnectionController, LKWelcomeUI, LKCustomUIBehavior, ZMAndroidNativePopUp,
                          ZMAndroidNativePopUpLocalisation, GoogleOBBHandler, OBBDownloadManager>();
}
