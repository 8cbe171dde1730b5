#include "devtools/examples/ExampleLoader.h"

namespace ZMCommon {
namespace {

/// A free function, because the ExampleLoader has been destroyed with its scene when this is called.
void AddBackButton(Loader&) {
  if (Loader::GetLoadingScene() == ExampleLoader::kList) return;
  Loader::All().OnLoadAdditionalScenes.Remove(AddBackButton);
  EngineLoader::LoadLevelAdditive("backbutton");
}

}  // namespace

void ExampleLoader::OnStarted() {
  Loader::All().OnLoadAdditionalScenes.Remove(AddBackButton);
  Loader::All().OnLoadAdditionalScenes.Add(AddBackButton);
}

}  // namespace ZMCommon
