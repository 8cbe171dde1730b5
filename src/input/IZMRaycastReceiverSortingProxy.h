#pragma once

namespace Inkleaf {

/// Tells where a receiver's object lies in the drawing order, for cameras that ask for it.
struct IZMRaycastReceiverSortingProxy {
  virtual ~IZMRaycastReceiverSortingProxy() = default;
  virtual int GetSortingLayerValue() const = 0;
  virtual int GetOrderInLayer() const = 0;
};

}  // namespace Inkleaf
