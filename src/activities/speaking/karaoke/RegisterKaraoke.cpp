#include "activities/speaking/karaoke/KaraokeActivity.h"
#include "engine/fields/RegisterClass.h"

void RegisterKaraoke() {
  using namespace Inkleaf;
  engine::RegisterClasses<KaraokeActivity>();
}
