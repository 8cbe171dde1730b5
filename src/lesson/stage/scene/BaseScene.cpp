#include "lesson/stage/scene/BaseScene.h"

namespace ZM::LK::Core {

void BaseScene::OnCreated() {
  if (Loader::IsLoading()) {
    Loader::AddListener(*this);
  } else {
    Start(StartAlone());
  }
}

engine::Routine BaseScene::StartAlone() {
  DoInitialize();
  co_await engine::Seconds(0.5);
  DoStart();
}

void BaseScene::OnEvent(LoaderEventType event) {
  OnLoaderEvent(event);
  if (event == LoaderEventType::OnFadeOutStart) DoInitialize();
  if (event != LoaderEventType::OnFadeOutFinish) return;
  DoStart();
  Start(LeaveLoader());
}

engine::Routine BaseScene::LeaveLoader() {
  co_await engine::NextFrame();  // the loader is still telling the others
  Loader::RemoveListener(*this);
}

}  // namespace ZM::LK::Core
