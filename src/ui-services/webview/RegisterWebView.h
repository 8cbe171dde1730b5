#pragma once

namespace ZM::Base::WebView {

void RegisterWebView();

}  // namespace ZM::Base::WebView
