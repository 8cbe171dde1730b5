#pragma once

#include "engine/base/Callback.h"

#include <string>

namespace engine {
class SceneObject;
}

namespace ZM::Base {

/// A service in the parents' centre. Its module derives from this, subscribes to OnAllServicesCanEnable, and calls
/// AddButton then; the centre drops the button when it publishes OnAllServicesDisabled.
///
///     AddButton("ZMPostcardsButtonContent", Bind(this, &ZMPostcards::OpenPage));    // the template of its face
///     ReportOpened();                      // its page covers the screen: the centre makes room
///     ReportClosed();                      // and comes back
///
/// A face uses parents/ServiceFace. Who has a page of its own that is a module's asks for the screen instead, with
/// OnModuleScreenRequestEvent, and the centre steps aside and comes back by itself.
class IServiceImplementer {
 public:
  virtual ~IServiceImplementer() = default;

  /// Its id in all events of the centre.
  virtual std::string ServiceName() const = 0;
  /// Its place among the others. That of a small button may be overruled by MyCenter/ServicesOrder/ServicesOrderData.
  virtual int ServiceOrder() const = 0;

 protected:
  // They return what was made of the template; null where the centre isn't loaded or has one of that name already.
  engine::SceneObject* AddButton(const std::string& face, const engine::Callback<>& onTap) const;
  /// A large button, which its template draws as a whole, and which sees to its own taps.
  engine::SceneObject* AddTile(const std::string& tile) const;
  void RemoveButton() const;

  void ReportOpened() const;
  void ReportClosed() const;
};

/// A service whose own page the centre counts as its own.
struct IZMMyCenterSubService {
  virtual ~IZMMyCenterSubService() = default;
  virtual bool IsShowing() const = 0;
};

}  // namespace ZM::Base
