#pragma once

namespace Inkleaf {

/// The position of a receiver's object in the drawing order, for cameras that use it.
struct IZMRaycastReceiverSortingProxy {
  virtual ~IZMRaycastReceiverSortingProxy() = default;
  virtual int GetSortingLayerValue() const = 0;
  virtual int GetOrderInLayer() const = 0;
};

}  // namespace Inkleaf
