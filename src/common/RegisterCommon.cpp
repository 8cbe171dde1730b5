#include "common/RegisterCommon.h"

#include "common/effects/EffectPlayer.h"
#include "common/objects/ObjectPool.h"
#include "engine/fields/RegisterClass.h"

namespace Inkleaf {

void RegisterCommon() {
  engine::RegisterClasses<ObjectPool, EffectPlayer, EffectPlayerAutoDestroy, RandomParticleStartColor>();
}

}  // namespace Inkleaf
