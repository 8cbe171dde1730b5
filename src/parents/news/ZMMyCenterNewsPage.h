#pragma once

#include "parents/centre/ZMMyCenterData.h"
#include "parents/news/NewsPageUI.h"
#include "parents/news/NewsPicture.h"

namespace ZM::Base::WebView {
struct MessageArguments;
}

namespace Inkleaf {

/// The news that stand beside the entry of the parents' centre, in scenes that show it. Of several the backend's list
/// has, each start of the application brings the next.
class ZMMyCenterNewsPage : public engine::Owner {
 public:
  engine::Event<> OnUIToggled;  // its page, or the lock before it, came or went

  ZMMyCenterNewsPage();

  void Launch();
  void Dispose();
  void ApplyBackendData(const ZMMyCenterNewsPageData& data);
  bool IsOnScreen() const { return isOnScreen; }

  // These do nothing before it is launched.
  void AnimateIn(bool instantly);
  void AnimateOut(bool instantly);
  void SendToBackground();
  void ReturnToForeground();

 private:
  /// Null while there is none.
  const ZMMyCenterNewsPageSingleData* Current() const;
  void ShowPictures();
  void Enter();
  void OpenPage();
  void SetOnScreen(bool on);
  void HandleWebViewClosed(int id);
  void HandlePageMessage(const std::string& rawMessage, const std::string& path,
                         const ZM::Base::WebView::MessageArguments& arguments);

  ZMMyCenterNewsPageData newsPageData;
  std::size_t newsPageOrderIndex = 0;
  NewsPicture icon, sticker;
  engine::Ref<NewsPageUI> ui;
  bool isOnScreen = false, hasBeenVisitedAndShouldHide = false;
  int currentWebViewId = -1;
};

}  // namespace Inkleaf
