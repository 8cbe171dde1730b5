#include "devtools/examples/ExampleList.h"

#include "app/start/GlobalManager.h"
#include "devtools/examples/ExampleLoader.h"
#include "engine/assets/Template.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "framework/ZMBase.h"

namespace Inkleaf {

void ExampleList::OnCreated() {
  ZM::LK::Core::GeneralSoundPlayer::StopSound(GlobalManager::generalBGM);
  for (const Example& example : examples) {
    engine::SceneObject& button = engine::Duplicate(*buttonTemplate);
    button.SetName(example.scene);
    button.NeedChild("Name").Need<engine::Text>().SetText(example.scene);
    button.NeedChild("About").Need<engine::Text>().SetText(example.about);
    button.Need<engine::Button>().onClick.Add(this,
                                              [scene = example.scene] { ZMCommon::ExampleLoader::LoadScene(scene); });
    button.SetActive(true);
  }
}

/// Some examples need the framework's modules, which begin by themselves in the product's own scenes only. One example
/// takes the parents' centre down; this brings it back.
void ExampleList::OnStarted() { ZM::Base::ZMBase::Instance().LaunchUtilitiesAndModules(); }

}  // namespace Inkleaf
