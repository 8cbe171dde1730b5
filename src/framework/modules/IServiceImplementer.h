#pragma once

#include "engine/base/Callback.h"

#include <string>

namespace engine {
class SceneObject;
}

namespace ZM::Base {

/// A service in the parents' centre. Its module derives from this, subscribes to OnAllServicesCanEnable, and then
/// calls AddButton. The centre removes the button when it publishes OnAllServicesDisabled.
///
///     AddButton("ZMPostcardsButtonContent", Bind(this, &ZMPostcards::OpenPage));    // the button's template
///     ReportOpened();                      // its page covers the screen: hides the centre
///     ReportClosed();                      // shows the centre again
///
/// The button's template uses parents/ServiceFace. If the page belongs to a module with a screen of its own, publish
/// OnModuleScreenRequestEvent instead; the centre then hides and returns by itself.
class IServiceImplementer {
 public:
  virtual ~IServiceImplementer() = default;

  /// Its id in all events of the centre.
  virtual std::string ServiceName() const = 0;
  /// Its position among the others. For small buttons, MyCenter/ServicesOrder/ServicesOrderData can override it.
  virtual int ServiceOrder() const = 0;

 protected:
  // They return the button's object, or null if the centre isn't loaded or already has a button of that name.
  engine::SceneObject* AddButton(const std::string& face, const engine::Callback<>& onTap) const;
  /// A large button, which its template draws completely, and which handles its taps itself.
  engine::SceneObject* AddTile(const std::string& tile) const;
  void RemoveButton() const;

  void ReportOpened() const;
  void ReportClosed() const;
};

/// A service whose page is counted as a part of the centre.
struct IZMMyCenterSubService {
  virtual ~IZMMyCenterSubService() = default;
  virtual bool IsShowing() const = 0;
};

}  // namespace ZM::Base
