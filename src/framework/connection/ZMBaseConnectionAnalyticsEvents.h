/*
 * Gathers the texts under which the connection's analytics reach the services: first the event
 * names, then the parameter names and one fixed value. ZMBaseConnectionAnalyticsLogger pairs them,
 * so a change to a text changes what is sent, while renaming a constant doesn't.
 */
#pragma once

namespace ZM::Base {

/// The names of the analytics events about the start of the connection.
struct ZMBaseConnectionAnalyticsEvents {
  static constexpr auto ConnectionDurationEvent = "ConnectionDuration";
  static constexpr auto ConnectionScreenVisibleDurationEvent = "ConnectionScreenVisibleDuration";
  // Unlike the other event names, this text itself ends in Event.
  static constexpr auto ConnectionScreenNotSeenEvent = "ConnectionScreenNotSeenEvent";
  static constexpr auto ConnectionToZMBackendDurationEvent = "ConnectionToZMBackendDuration";
  static constexpr auto ConnectionToZMBackendFailedPopupEvent = "ConnectionToZMBackendFailedPopup";
  static constexpr auto ConnectionToZMBackendFailedPopupPerSessionEvent = "ConnectionToZMBackendFailedPopupPerSession";
  static constexpr auto ConnectionToZMBackendErrorEvent = "ConnectionToZMBackendError";
  static constexpr auto ModuleConnectionDurationEvent = "_ConnectionDuration";  // preceded by a module's key
  static constexpr auto ConnectionGenericErrorEvent = "ConnectionGenericError";
  static constexpr auto ConnectionModuleFailedToLaunchOnline = "ConnectionModuleFailedToLaunchOnline";
  static constexpr auto ConnectionOfflineModeSelectedEvent = "ConnectionOfflineModeSelected";
  static constexpr auto ConnectionStateCheckEvent = "ConnectionState";

  // Duration events carry both of these, the clamped number and a segment.
  static constexpr auto DurationParam = "Connection_Duration";
  static constexpr auto DurationSegmentParam = "Connection_DurationSegment";
  static constexpr auto ErrorParam = "Connection_Error";
  static constexpr auto PopupCountParam = "Connection_PopupCount";
  static constexpr auto ConnectionStateCheckTypeParam = "ConnectionCheckType";
  static constexpr auto ConnectionStateUnfinishedModuleParam = "ConnectionUnfinishedModule";
  // A value, not a name: it is sent for the unfinished module parameter when the list of modules
  // is empty.
  static constexpr auto ConnectionStateAllDoneValue = "None";
};

}  // namespace ZM::Base
