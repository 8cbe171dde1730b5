#pragma once

#include "engine/fields/Describe.h"

#include <cstdint>
#include <string>

namespace ZM::Base::GenericPopup {

/// The mascots that can be shown on a popup.
enum class HeaderIcons : std::int32_t {
  None,
  Zumo_Jolly,
  Zumo_Smile,
  Zumo_Wave,
  Zumo_PointAt,
  Zumo_Fenno_Wave,
  Fenno_Annoyed,
  Fenno_Happy,
  Fenno_RedHat,
  Fenno_Smile
};
ENGINE_DESCRIBE_ENUM(HeaderIcons, None, Zumo_Jolly, Zumo_Smile, Zumo_Wave, Zumo_PointAt, Zumo_Fenno_Wave, Fenno_Annoyed,
                     Fenno_Happy, Fenno_RedHat, Fenno_Smile)

/// The content and look of a popup. Without a text for the left button it has one button.
struct ZMGenericPopupBaseConfiguration {
  std::string MessageText;  // links in it can be tapped
  std::string RightButtonText;
  std::string LeftButtonText;
  std::string WatermarkText;
  bool IsScalable = true;
  bool IsTransparent = false;
  bool UseMaxCameraDepth = false;  // over other popups

  std::int64_t PopupID() const { return id; }
  void EnableMaxCameraDepth() { UseMaxCameraDepth = true; }

 protected:
  ZMGenericPopupBaseConfiguration(std::string message, std::string right, std::string left, std::string watermark,
                                  bool scalable, bool transparent);

 private:
  std::int64_t id;  // unique; based on the local time
};

/// A popup with a mascot on top.
struct ZMGenericPopupConfiguration : ZMGenericPopupBaseConfiguration {
  HeaderIcons HeaderIcon = HeaderIcons::None;

  ZMGenericPopupConfiguration(std::string message, std::string right, HeaderIcons icon, std::string watermark = {},
                              bool scalable = true, bool transparent = false)
      : ZMGenericPopupConfiguration(std::move(message), std::move(right), {}, icon, std::move(watermark), scalable,
                                    transparent) {}
  ZMGenericPopupConfiguration(std::string message, std::string right, std::string left, HeaderIcons icon,
                              std::string watermark = {}, bool scalable = true, bool transparent = false)
      : ZMGenericPopupBaseConfiguration(std::move(message), std::move(right), std::move(left), std::move(watermark),
                                        scalable, transparent),
        HeaderIcon(icon) {}
};

/// A popup with a custom template on top.
struct ZMGenericPopupCustomConfiguration : ZMGenericPopupBaseConfiguration {
  std::string CustomHeaderIconResourcesPath;

  ZMGenericPopupCustomConfiguration(std::string message, std::string right, std::string left, std::string customHeader,
                                    std::string watermark = {}, bool scalable = true, bool transparent = false)
      : ZMGenericPopupBaseConfiguration(std::move(message), std::move(right), std::move(left), std::move(watermark),
                                        scalable, transparent),
        CustomHeaderIconResourcesPath(std::move(customHeader)) {}
};

}  // namespace ZM::Base::GenericPopup
