/*
 * Keeps hidden copies of objects and hands them out again in place of new ones. Each pool has an
 * original, its free copies and optional callbacks, while the copies in use stand in one list for
 * all pools. Spawn moves a copy from the free ones to that list, and Recycle moves it back.
 * CreatePool has to come before Spawn, or Spawn just makes a new object that isn't tracked.
 */
#include "common/objects/ObjectPool.h"

#include "engine/scene/World.h"

#include <algorithm>

namespace Inkleaf {

using engine::Ref;
using engine::SceneObject;
using engine::World;

namespace {
struct Current {
  Ref<ObjectPool> pool;
};
}  // namespace

ObjectPool& ObjectPool::Instance() {
  Ref<ObjectPool>& pool = World::Get().Part<Current>().pool;
  // Tries the remembered pool, then a search of the world, and makes a new one last. A Ref may
  // still be set when its object counts as destroyed, hence both tests.
  if (!pool || pool->IsDestroyed()) pool = World::Get().Find<ObjectPool>();
  if (!pool) pool = &SceneObject::Make("ObjectPool").Add<ObjectPool>();
  return *pool;
}

void ObjectPool::OnCreated() {
  // Comes before the startup pools, because CreatePool gets its pool through Instance.
  World::Get().Part<Current>().pool = this;
  if (startupPoolMode == StartupPoolMode::AtCreation) CreateStartupPools();
}
void ObjectPool::OnStarted() {
  if (startupPoolMode == StartupPoolMode::AtFirstRun) CreateStartupPools();
}

void ObjectPool::CreateStartupPools() {
  // exchange returns the old value, so only the first call gets past this line, whether it comes
  // from a mode or by hand.
  if (std::exchange(startupPoolsCreated, true)) return;
  for (const StartupPool& one : startupPools) {
    if (one.original) CreatePool(one.original->Prototype(), one.size);
  }
}

ObjectPool::Pool* ObjectPool::Find(const SceneObject& original) {
  const auto found =
      std::find_if(pools.begin(), pools.end(), [&](const Pool& pool) { return pool.original == &original; });
  return found == pools.end() ? nullptr : &*found;
}
std::vector<ObjectPool::Spawned>::iterator ObjectPool::FindSpawned(const SceneObject& instance) {
  return std::find_if(spawned.begin(), spawned.end(), [&](const Spawned& one) { return one.instance == &instance; });
}

void ObjectPool::CreatePool(AnyObject original, int initialPoolSize, ShowFunction show, HideFunction hide) {
  ObjectPool& self = Instance();
  self.DropLost();
  Pool* pool = self.Find(original.object);
  const bool isNew = !pool;
  if (isNew) pool = &self.pools.emplace_back(Pool{&original.object, {}, {}, {}});
  if (!pool->show) pool->show = std::move(show);
  if (!pool->hide) pool->hide = std::move(hide);
  if (!isNew) return;
  std::vector<Ref<SceneObject>> made;
  for (int i = 0; i < initialPoolSize; ++i) {
    SceneObject& copy = engine::Duplicate(original.object, &self.Object());
    // Looks the pool up again and doesn't use `pool`, which would dangle if code run by Duplicate
    // or by a callback added a pool and made the vector move its elements.
    self.Hide(*self.Find(original.object), copy);
    made.emplace_back(&copy);
  }
  // The copies become available together, after the last one is hidden.
  self.Find(original.object)->free = std::move(made);
}

/// Removes pools whose original was destroyed, because their instances can't be requested any more.
void ObjectPool::DropLost() {
  std::erase_if(pools, [](const Pool& pool) {
    if (pool.original) return false;
    for (const Ref<SceneObject>& one : pool.free) {
      if (one) one->Destroy();
    }
    return true;
  });
}

void ObjectPool::Hide(Pool& pool, SceneObject& instance) {
  // A callback replaces both steps below, so it has to put the instance out of sight itself. A
  // copy of it is called, which stays valid even if the pools change meanwhile.
  if (pool.hide) return HideFunction(pool.hide)(*pool.original, instance);
  instance.SetParent(&Object(), false);
  instance.SetActive(false);
}

SceneObject& ObjectPool::Spawn(SceneObject& original, SceneObject* parent, glm::vec3 position, glm::quat rotation) {
  ObjectPool& self = Instance();
  Pool* pool = self.Find(original);
  while (pool && !pool->free.empty()) {
    // Held by value, since the next line erases the element.
    const Ref<SceneObject> instance = pool->free.front();
    pool->free.erase(pool->free.begin());
    // Copies that were destroyed while they waited are dropped here, and the loop tries the next;
    // when none is left, a new one is made below.
    if (!instance || instance->IsDestroyed()) continue;
    // Listed before the callback runs, so IsSpawned is already true inside it.
    self.spawned.push_back({instance, &original});
    if (pool->show) {
      ShowFunction(pool->show)(original, *instance, parent, position, rotation);
    } else {
      instance->SetParent(parent, false);
      instance->transform.SetLocalPosition(position);
      instance->transform.SetLocalRotation(rotation);
      instance->SetActive(true);
    }
    return *instance;
  }
  SceneObject& instance = engine::Duplicate(original, parent);
  instance.transform.SetLocalPosition(position);
  instance.transform.SetLocalRotation(rotation);
  // Copies without a pool aren't listed, which is how Recycle knows to destroy them. `pool` is
  // only tested here and not followed, as Duplicate may have made it stale.
  if (pool) self.spawned.push_back({&instance, &original});
  instance.SetActive(true);
  return instance;
}

void ObjectPool::Recycle(AnyObject instance) {
  ObjectPool& self = Instance();
  const auto found = self.FindSpawned(instance.object);
  // Without a listed and still existing original there is no pool to return to.
  if (found == self.spawned.end() || !found->original) return instance->Destroy();
  Recycle(instance, *found->original);
}

// The instance needn't be listed as spawned: any object given here joins the free copies of
// `original` if that has a pool, and is destroyed otherwise.
void ObjectPool::Recycle(AnyObject instance, AnyObject original) {
  ObjectPool& self = Instance();
  const auto found = self.FindSpawned(instance.object);
  if (found != self.spawned.end()) self.spawned.erase(found);
  Pool* pool = self.Find(original.object);
  if (!pool) return instance->Destroy();
  // Done before hiding, because a hide callback could add a pool and leave `pool` dangling.
  pool->free.emplace_back(&instance.object);
  self.Hide(*pool, instance.object);
}

void ObjectPool::RecycleAll(AnyObject original) {
  // GetSpawned builds a separate list, so Recycle can erase entries during the loop.
  for (SceneObject* one : GetSpawned(original)) Recycle(*one, original);
}
void ObjectPool::RecycleAll() {
  // Copied for the same reason: erasing from the member would invalidate the iteration.
  const std::vector<Spawned> all = Instance().spawned;
  for (const Spawned& one : all) {
    if (one.instance) Recycle(*one.instance);
  }
}

bool ObjectPool::IsSpawned(AnyObject instance) {
  return Instance().FindSpawned(instance.object) != Instance().spawned.end();
}

int ObjectPool::CountAllPooled() {
  int count = 0;
  for (const Pool& pool : Instance().pools) {
    if (pool.original) count += CountPooled(*pool.original);
  }
  return count;
}

ObjectList ObjectPool::GetPooled(AnyObject original) {
  ObjectList list;
  if (const Pool* pool = Instance().Find(original.object)) {
    for (const Ref<SceneObject>& one : pool->free) {
      if (one && !one->IsDestroyed()) list.push_back(one.Get());
    }
  }
  return list;
}
ObjectList ObjectPool::GetSpawned(AnyObject original) {
  ObjectList list;
  for (const Spawned& one : Instance().spawned) {
    // Entries whose instance was destroyed elsewhere can still be in the list, so they are passed
    // over.
    if (one.instance && !one.instance->IsDestroyed() && one.original == &original.object)
      list.push_back(one.instance.Get());
  }
  return list;
}

void ObjectPool::DestroyPooled(AnyObject original) {
  for (SceneObject* one : GetPooled(original)) one->Destroy();
  // Also drops the references to the copies just destroyed, so Spawn doesn't have to skip them.
  if (Pool* pool = Instance().Find(original.object)) pool->free.clear();
}
void ObjectPool::DestroyAll(AnyObject original) {
  // Recycling first moves the copies in use to the free ones, where DestroyPooled finds them; hide
  // callbacks therefore still run for them.
  RecycleAll(original);
  DestroyPooled(original);
}

}  // namespace Inkleaf
