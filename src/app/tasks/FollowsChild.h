#pragma once

#include "engine/base/Owner.h"

namespace Inkleaf {

/// The base of pages that show the progress of the child who is playing. It reacts when another child plays, and when
/// the family signs in or out.
class FollowsChild {
 public:
  virtual ~FollowsChild() = default;

 protected:
  /// Starts to listen to the account. `page` is this object.
  void FollowChild(engine::Owner& page);
  /// Clears the progress of the previous child.
  virtual void ForgetChild();
  /// Downloads and shows the progress of the current child.
  virtual void RefreshChild() = 0;

 private:
  void OnActiveKidChanged(engine::Owner& page);
  void OnUserLoginStateChanged(bool logined);
};

}  // namespace Inkleaf
