#include "devtools/examples/ExampleList.h"

#include "app/start/GlobalManager.h"
#include "devtools/examples/ExampleLoader.h"
#include "engine/assets/Template.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"

namespace Inkleaf {

void ExampleList::OnCreated() {
  ZM::LK::Core::GeneralSoundPlayer::StopSound(GlobalManager::generalBGM);
  for (const Example& example : examples) {
    engine::SceneObject& button = engine::Duplicate(*buttonTemplate);
    button.SetName(example.scene);
    button.Find("Name")->Need<engine::Text>().SetText(example.scene);
    button.Find("About")->Need<engine::Text>().SetText(example.about);
    button.Need<engine::Button>().onClick.Add(this,
                                              [scene = example.scene] { ZMCommon::ExampleLoader::LoadScene(scene); });
    button.SetActive(true);
  }
}

}  // namespace Inkleaf
