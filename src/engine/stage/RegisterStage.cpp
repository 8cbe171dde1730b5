#include "engine/assets/Prefetch.h"
#include "engine/fields/RegisterClass.h"
#include "engine/stage/Camera.h"
#include "engine/stage/Collider.h"
#include "engine/stage/Groups.h"
#include "engine/stage/Particles.h"
#include "engine/stage/Picture.h"
#include "engine/stage/Polyline.h"
#include "engine/stage/Puppet.h"
#include "engine/stage/Sprite.h"

void RegisterStage() {
  using namespace engine;
  Prefetch::AddKind<VectorPicture>();
  Prefetch::AddKind<PictureParts>({"Puppet", "parts"});
  Prefetch::AddKind<Texture>();
  RegisterClasses<Camera, Picture, Puppet, Particles, Fade, Clip, SortingGroup, Mask, BoxCollider, CircleCollider,
                  ShapeCollider>();
  RegisterClasses<Sprite, Polyline>();
}
