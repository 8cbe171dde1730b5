#include "devtools/commands/Commands.h"
#include "engine/run/Application.h"
#include "engine/run/ScriptCommands.h"
#include "ui-services/webview/ZMBaseWebView.h"

namespace Inkleaf {
using ZM::Base::WebView::ZMBaseWebView;
namespace {

engine::Routine OpenPage(engine::ScriptLine line) {
  const std::string& address = line.Text(0);
  ZMBaseWebView::OpenPageInCurrentWebView(address.starts_with('/') ? engine::Application::Backend() + address
                                                                   : address);
  co_await engine::NextFrame();
}

}  // namespace

void AddOpenPageCommand() {
  engine::ScriptCommands::Add(
      {"open-page", "ADDRESS", "opens it in the web view; /pages/about.html is a page of the backend", OpenPage});
}

}  // namespace Inkleaf
