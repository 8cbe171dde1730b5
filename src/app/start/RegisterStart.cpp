#include "app/RegisterApp.h"
#include "app/navigation/LKNavigationController.h"
#include "app/start/GlobalManager.h"
#include "app/start/LKGameManager.h"
#include "app/start/LKHotUpdateController.h"
#include "app/start/StartWords.h"
#include "app/start/ZMStarter.h"
#include "app/start/ZMStarterVideo.h"
#include "engine/fields/RegisterClass.h"

void Inkleaf::RegisterStart() {
  engine::RegisterClasses<ZMStarterFader, ZMStarterLogo, ZMStarterVideo, ZMStarterPlayer, ZMStarter, ZMStarterProxy,
                          LKHotUpdateController, LKGameManager, GlobalManager>();
  AddStartWords();
}
