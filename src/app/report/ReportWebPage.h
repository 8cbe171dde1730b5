#pragma once

#include "ui-services/webview/ZMBaseWebView.h"

namespace Inkleaf {

/// Shows the backend's page with a day's report in the web view.
class ReportWebPage : public engine::Owner {
 public:
  /// Returns false if no web view can be opened, and for guests, whose results the backend doesn't have.
  static bool Open(const std::string& courseId, engine::Callback<> closed);

 private:
  void OnMessage(const std::string& raw, const std::string& path, const ZM::Base::WebView::MessageArguments& arguments);
  void OnClosed(int id);

  engine::Callback<> onClosed;
};

}  // namespace Inkleaf
