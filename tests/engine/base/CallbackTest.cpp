#include "engine/base/Event.h"

#include <gtest/gtest.h>

namespace engine {
namespace {

struct Named {
  std::string name = "so that Listener isn't at the beginning of Page";
};
struct Listener : Owner {
  void OnTap() { ++taps; }
  int taps = 0;
};
struct Page : Named, Listener {};

TEST(Callback, AHandlerIsRemovedThroughItsBaseClassToo) {
  Page page;
  Listener& listener = page;
  Event<> tapped;
  tapped.Add(&page, &Page::OnTap);
  tapped.Remove(&listener, &Listener::OnTap);
  tapped.Add(&listener, &Listener::OnTap);
  tapped.Remove(&page, &Page::OnTap);
  tapped.Raise();
  EXPECT_EQ(page.taps, 0);
}

}  // namespace
}  // namespace engine
