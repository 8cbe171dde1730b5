/*
 * Registers the lock's classes with the engine in one call, among them the orientation selector,
 * the slider panel, and the formula panel with its key pad buttons.
 */
#include "engine/fields/RegisterClass.h"
#include "ui-services/lock/ZMParentsLockChinaEasy.h"
#include "ui-services/lock/ZMParentsLockChinaHard.h"
#include "ui-services/lock/ZMParentsLockProxy.h"
#include "ui-services/lock/ZMParentsLockYearOfBirth.h"

void RegisterLock() {
  using namespace Inkleaf;
  engine::RegisterClasses<ZMParentsLockProxy, ZMParentsLockOrientationSelector, ZMBaseLanguageTextSnippetParentsLock,
                          ZMParentsLockChinaEasy, ZMParentsLockChinaHardKeyPad, ZMParentsLockChinaHard,
                          ZMParentsLockYearOfBirthNumInput, ZMParentsLockYearOfBirthParentsLock>();
}
