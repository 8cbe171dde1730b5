#include "engine/ui/InputField.h"
#include "engine/ui/TestPage.h"
#include "engine/window/Clipboard.h"

using namespace engine;
using testing::ElementsAre;

namespace {

struct InputFieldTest : TestPage, Owner {
  std::vector<std::string> heard;

  InputField& MakeField(std::string_view fields = "{}") {
    Make(R"([ { "name": "Field", "anchor": "bottom left", "size": [300, 50], "TouchArea": {}, "InputField": )" +
         std::string(fields) + R"(, "children": [
      { "name": "Placeholder", "Text": "Name" }, { "name": "Label", "anchor": "left stretch", "Text": "" } ] },
      { "name": "Other", "anchor": "right", "size": 100, "TouchArea": {} } ])");
    InputField& field = The<InputField>("Field");
    field.onChanged.Add(this, [this](const std::string& text) { heard.push_back("is " + text); });
    field.onEnded.Add(this, [this](const std::string& text) { heard.push_back("ended " + text); });
    field.onSubmitted.Add(this, [this](const std::string& text) { heard.push_back("submitted " + text); });
    return field;
  }
  std::vector<std::string> Heard() { return std::exchange(heard, {}); }
};

TEST_F(InputFieldTest, TakesWhatIsTypedWhileItHasTheFocus) {
  InputField& field = MakeField();
  Type("x");
  Tap({100, 25});
  EXPECT_TRUE(field.IsFocused());
  Type("ni");
  Press("Backspace");
  Type("n", Kind::TextComposing);
  EXPECT_EQ(The<Text>("Field/Label").text, "nn");
  EXPECT_EQ(field.Text(), "n");
  Type("你好");
  Press("Return");
  EXPECT_THAT(Heard(), ElementsAre("is ni", "is n", "is n你好", "submitted n你好", "ended n你好"));
  EXPECT_FALSE(field.IsFocused());
  EXPECT_FALSE(Find("Field/Placeholder").IsActive());

  field.SetTextQuietly("");
  EXPECT_TRUE(Find("Field/Placeholder").IsActive());
  field.Focus();
  Type("a");
  Tap({950, 250});  // elsewhere: the second click of a double click that has opened this page
  EXPECT_TRUE(field.IsFocused());
  world.Run(0.5);
  Tap({950, 250});
  EXPECT_THAT(Heard(), ElementsAre("is a", "ended a"));
  field.Focus();
  Type("b");
  BackKey& page = top->Add<BackKey>();
  page.onPressed.Add(this, [this] { heard.push_back("back"); });
  WindowEvents::Instance().Add({.kind = Kind::KeyUp, .key = "Escape"});
  world.Frame(0.02);
  EXPECT_THAT(Heard(), ElementsAre("is ab", "ended ab"));  // the page stays, and so does what was typed
}

TEST_F(InputFieldTest, TabLeavesAFieldThatWasJustSwitchedOff) {
  InputField& field = MakeField();
  field.Focus();
  field.SetInteractable(false);
  Press("Tab");  // to nowhere
  InputField& other = Duplicate(field);
  other.SetInteractable(true);
  field.Focus();
  Press("Tab");
  EXPECT_TRUE(other.IsFocused());
}

TEST_F(InputFieldTest, SelectsCopiesAndPutsIn) {
  InputField& field = MakeField(R"({ "text": "春夏秋冬" })");
  field.Focus();
  Press("Left");
  Press("Left", false, true);
  EXPECT_EQ(field.Selected(), "秋");
  Press("X", true);
  EXPECT_EQ(field.Text(), "春夏冬");
  Press("Home");
  Press("V", true);
  EXPECT_EQ(field.Text(), "秋春夏冬");
  Press("A", true);
  Type("年");
  EXPECT_EQ(field.Text(), "年");
  EXPECT_EQ(Clipboard::Text(), "秋");
  Press("A", true);
  Type("", Kind::TextComposing);  // an input method says so after each Tab
  Type("\t");
  EXPECT_EQ(field.Selected(), "年");

  field.SetText("one two three");
  Press("Home");
  Press("Right", true);
  Press("Right", true, true);
  EXPECT_EQ(field.Selected(), " two");
  Press("Backspace", true);
  Press("Backspace", true);
  EXPECT_EQ(field.Text(), " three");
  world.Run(1);
  Tap({60, 25});
  Send(Kind::TouchDown, {60, 25});
  EXPECT_EQ(field.Selected(), "three");
}

TEST_F(InputFieldTest, KeepsToItsTypeAndLimit) {
  struct Case {
    std::string_view fields, typed, text, shown;
  };
  const Case cases[] = {
      {R"({ "limit": 3 })", "春夏秋冬", "春夏秋", "春夏秋"},
      {R"({ "type": "Number" })", "-1-2a3", "-123", "-123"},
      {R"({ "type": "Pin", "limit": 4 })", "12 345", "1234", "••••"},
      {R"({ "type": "Password" })", "a<b>好", "a<b>好", "•••••"},
      // From an input method for Chinese.
      {R"({ "type": "Email" })", "ｌin@qq。ｃom 你", "lin@qq.com", "lin@qq.com"},
      {R"({ "type": "Phone" })", "（+８6） 138-+0", "+861380", "+861380"},
      {R"({ "type": "Name" })", "Ｄ’Arcy　安·ゆき❤️é！", "D’Arcy 安·ゆきé", "D’Arcy 安·ゆきé"},
      {R"({})", "Ａ１！", "A1！", "A1！"},
      {R"({})", "<b>a</b>", "<b>a</b>", "<b>a</b>"},
  };
  for (const Case& one : cases) {
    InputField& field = MakeField(one.fields);
    field.Focus();
    Type(std::string(one.typed));
    EXPECT_EQ(field.Text(), one.text);
    EXPECT_EQ(The<Text>("Field/Label").TextOnScreen(), one.shown);
    field.Unfocus();
  }
}

TEST_F(InputFieldTest, KeepsTheCaretOfALongTextInView) {
  InputField& field = MakeField();
  field.Focus();
  Type(std::string(60, 'w'));
  const Rectangle& label = Place("Field/Label");
  EXPECT_NEAR(label.WorldBox().max.x, 300, 1);
  Press("Home");
  EXPECT_EQ(label.WorldBox().min.x, 0);
}

}  // namespace
