#pragma once

#include "engine/base/Event.h"
#include "ui-services/permissions/ZMPermissionData.h"

#include <memory>
#include <string>

namespace Inkleaf {

/// Requests permissions on one kind of device. The events have the permission's type.
class IZMPermissionHelper : public engine::Owner {
 public:
  engine::Event<const std::string&> OnAuthorized;
  engine::Event<const std::string&> OnDenied;

  virtual void ShowAppSettings() = 0;
  virtual bool HasPermission(const ZMPermissionData& data) = 0;
  virtual void RequestPermission(const ZMPermissionData& data) = 0;
  virtual bool CanRequestPermission(const ZMPermissionData& data) = 0;

  /// For the device on which the application runs.
  static std::unique_ptr<IZMPermissionHelper> Make();
};

}  // namespace Inkleaf
