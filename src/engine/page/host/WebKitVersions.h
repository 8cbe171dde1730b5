#pragma once

#include <wpe/webkit.h>

#include <cstdlib>

/// The calls that differ between Debian 12's WebKit (below) and Debian 13's.
namespace webkit {

#ifdef WEBKIT_TYPE_NETWORK_SESSION

using Session = WebKitNetworkSession;

/// Call this before NewSession, which starts the first process.
inline void TurnSandboxOff() { setenv("WEBKIT_DISABLE_SANDBOX_THIS_IS_DANGEROUS", "1", 1); }

inline Session* NewSession(const char* dataFolder, const char* cacheFolder) {
  return webkit_network_session_new(dataFolder, cacheFolder);
}
inline void UseNoProxy(Session* session) {
  webkit_network_session_set_proxy_settings(session, WEBKIT_NETWORK_PROXY_MODE_NO_PROXY, nullptr);
}
inline WebKitCookieManager* CookiesOf(Session* session) { return webkit_network_session_get_cookie_manager(session); }
inline WebKitWebsiteDataManager* DataOf(WebKitWebView* view) {
  return webkit_network_session_get_website_data_manager(webkit_web_view_get_network_session(view));
}

inline WebKitWebContext* NewContext(Session*) { return webkit_web_context_new(); }
inline WebKitWebView* NewView(WebKitWebViewBackend* backend, Session* session, WebKitWebContext* context,
                              WebKitUserContentManager* content) {
  return WEBKIT_WEB_VIEW(g_object_new(WEBKIT_TYPE_WEB_VIEW, "backend", backend, "network-session", session,
                                      "web-context", context, "user-content-manager", content, nullptr));
}

inline void Run(WebKitWebView* view, const char* script, GAsyncReadyCallback done = nullptr, gpointer data = nullptr) {
  webkit_web_view_evaluate_javascript(view, script, -1, nullptr, nullptr, nullptr, done, data);
}
/// Returns null with an error. The caller owns the value.
inline JSCValue* FinishRun(WebKitWebView* view, GAsyncResult* run, GError** error) {
  return webkit_web_view_evaluate_javascript_finish(view, run, error);
}

#else

using Session = WebKitWebsiteDataManager;

inline bool hasSandbox = true;
inline void TurnSandboxOff() { hasSandbox = false; }

inline Session* NewSession(const char* dataFolder, const char* cacheFolder) {
  return webkit_website_data_manager_new("base-data-directory", dataFolder, "base-cache-directory", cacheFolder,
                                         nullptr);
}
inline void UseNoProxy(Session* session) {
  webkit_website_data_manager_set_network_proxy_settings(session, WEBKIT_NETWORK_PROXY_MODE_NO_PROXY, nullptr);
}
inline WebKitCookieManager* CookiesOf(Session* session) {
  return webkit_website_data_manager_get_cookie_manager(session);
}
inline WebKitWebsiteDataManager* DataOf(WebKitWebView* view) { return webkit_web_view_get_website_data_manager(view); }

inline WebKitWebContext* NewContext(Session* session) {
  WebKitWebContext* context = webkit_web_context_new_with_website_data_manager(session);
  webkit_web_context_set_sandbox_enabled(context, hasSandbox);
  return context;
}
inline WebKitWebView* NewView(WebKitWebViewBackend* backend, Session*, WebKitWebContext* context,
                              WebKitUserContentManager* content) {
  return WEBKIT_WEB_VIEW(g_object_new(WEBKIT_TYPE_WEB_VIEW, "backend", backend, "web-context", context,
                                      "user-content-manager", content, nullptr));
}

inline void Run(WebKitWebView* view, const char* script, GAsyncReadyCallback done = nullptr, gpointer data = nullptr) {
  webkit_web_view_run_javascript(view, script, nullptr, done, data);
}
inline JSCValue* FinishRun(WebKitWebView* view, GAsyncResult* run, GError** error) {
  WebKitJavascriptResult* result = webkit_web_view_run_javascript_finish(view, run, error);
  if (!result) return nullptr;
  auto* value = static_cast<JSCValue*>(g_object_ref(webkit_javascript_result_get_js_value(result)));
  webkit_javascript_result_unref(result);
  return value;
}

#endif

}  // namespace webkit
