/*
 * Pins down whom an event calls, in which order, and what happens when the list of subscribers
 * changes or an action throws during a publish. The listeners share one list, into which each
 * writes its name, so the list is the order of the calls. The fixture's Publish empties that list
 * first, while publishing on an event directly adds to it.
 */
#include "framework/events/ModuleEvents.h"
#include "framework/events/ZMBaseEventAggregator.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

namespace ZM::Base {
namespace {

using testing::ElementsAre;

struct EventAggregatorTest : testing::Test {
  struct Listener : engine::Owner {
    Listener(std::string name, std::vector<std::string>& heard) : name(std::move(name)), heard(heard) {}
    void Hear() {
      heard.push_back(name);
      // The name is noted first, so a listener that throws or unsubscribes here still shows up.
      if (then) then();
    }
    std::string name;
    std::vector<std::string>& heard;
    std::function<void()> then;
  };

  std::vector<std::string> Publish() {
    heard.clear();
    event.Publish();
    return heard;
  }

  engine::World world;
  // Declared ahead of the listeners, which hold references to it, so that it outlives them.
  std::vector<std::string> heard;
  Listener first{"first", heard}, second{"second", heard}, third{"third", heard};
  OnAllModulesInitializedEvent& event = ZMBaseEventAggregator::GetEvent<OnAllModulesInitializedEvent>();

  void SubscribeAll() {
    for (Listener* one : {&first, &second, &third}) event.Subscribe(one, &Listener::Hear);
  }
};

TEST_F(EventAggregatorTest, CallsTheLastSubscriberFirst) {
  SubscribeAll();
  EXPECT_THAT(Publish(), ElementsAre("third", "second", "first"));
  event.Subscribe(&first, &Listener::Hear);  // again: it moves to the front
  EXPECT_THAT(Publish(), ElementsAre("first", "third", "second"));
  // Each event type has its own subscribers, so the three names from the last Publish remain
  // alone.
  ZMBaseEventAggregator::GetEvent<OnUtilitiesAndModulesLaunchedEvent>().Publish();
  EXPECT_EQ(heard.size(), 3u);
}

TEST_F(EventAggregatorTest, OnlyEventsWithSeveralValuesKeepDuplicates) {
  auto& one = ZMBaseEventAggregator::GetEvent<OnModuleInitializedEvent>();
  auto& two = ZMBaseEventAggregator::GetEvent<OnModuleOnScreenEvent>();
  for (int i = 0; i < 2; ++i) {
    one.Subscribe(&first, &Listener::Hear);
    two.Subscribe(&second, &Listener::Hear);
  }
  one.Publish("ZMAccount");
  two.Publish("ZMAccount", true);
  // Takes away one of the two entries. The second listener is thus heard twice for the first
  // publish and once for the next, three times in all.
  two.Unsubscribe(&second, &Listener::Hear);
  two.Publish("ZMAccount", false);
  EXPECT_THAT(heard, ElementsAre("first", "second", "second", "second"));
}

TEST_F(EventAggregatorTest, ActionsMayComeAndGoWhileItPublishes) {
  SubscribeAll();
  Listener late("late", heard);
  // Whoever subscribes during a publish is first called by the next one, and then at the front as
  // the latest.
  third.then = [&] { event.Subscribe(&late, &Listener::Hear); };
  second.then = [&] { event.Unsubscribe(&second, &Listener::Hear); };
  EXPECT_THAT(Publish(), ElementsAre("third", "second", "first"));
  third.then = nullptr;
  EXPECT_THAT(Publish(), ElementsAre("late", "third", "first"));
}

TEST_F(EventAggregatorTest, AnErrorTakesNothingFromTheOthers) {
  SubscribeAll();
  second.then = [] { throw std::runtime_error("broken"); };
  EXPECT_THAT(Publish(), ElementsAre("third", "second", "first"));
}

TEST_F(EventAggregatorTest, ForgetsWhoIsGone) {
  auto gone = std::make_unique<Listener>("gone", heard);
  SubscribeAll();
  event.Subscribe(gone.get(), &Listener::Hear);
  // The listener goes without unsubscribing; being an Owner is enough for the event to drop it.
  gone.reset();
  EXPECT_THAT(Publish(), ElementsAre("third", "second", "first"));
}

}  // namespace
}  // namespace ZM::Base
