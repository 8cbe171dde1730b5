#pragma once

#include "ui-services/webview/ZMBaseWebView.h"

namespace Inkleaf {

/// A day's report as the backend shows it, in the web view.
class ReportWebPage : public engine::Owner {
 public:
  /// False for a guest, of whom the backend knows nothing, and where no web view opens.
  static bool Open(const std::string& courseId, engine::Callback<> closed);

 private:
  void OnMessage(const std::string& raw, const std::string& path, const ZM::Base::WebView::MessageArguments& arguments);
  void OnClosed(int id);

  engine::Callback<> onClosed;
};

}  // namespace Inkleaf
