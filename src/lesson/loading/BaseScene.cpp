/*
 * Decides when a scene's hooks run: on the loader's events during a load, otherwise at once and by
 * timer.
 */
#include "lesson/loading/BaseScene.h"

namespace ZM::LK::Core {

void BaseScene::OnCreated() {
  if (Loader::IsLoading()) {
    Loader::AddListener(*this);
  } else {
    CallAfter(0.5, engine::Bind(this, &BaseScene::DoStart));
    DoInitialize();
  }
}

void BaseScene::OnEvent(LoaderEventType event) {
  // The scene's own handler sees each event before initialisation or start.
  OnLoaderEvent(event);
  if (event == LoaderEventType::OnFadeOutStart) DoInitialize();
  if (event != LoaderEventType::OnFadeOutFinish) return;
  CallAfter(0, engine::Bind(this, [this] { Loader::RemoveListener(*this); }));  // the loader is still calling listeners
  DoStart();
}

}  // namespace ZM::LK::Core
