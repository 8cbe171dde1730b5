#include "engine/assets/TemplateReader.h"
#include "engine/fields/RegisterClass.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CaretMark.h"
#include "engine/ui/Grid.h"
#include "engine/ui/Image.h"
#include "engine/ui/Line.h"
#include "engine/ui/MonkeyCommands.h"
#include "engine/ui/Panel.h"
#include "engine/ui/PointerEvents.h"
#include "engine/ui/SafeArea.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/SightCommands.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"
#include "engine/ui/Toggle.h"
#include "engine/ui/ToggleGroup.h"
#include "engine/ui/TouchCommands.h"

void RegisterUi() {
  using namespace engine;
  RegisterClasses<Rectangle, Canvas, SafeArea, Image, Panel, TouchArea, Text, Row, Column, Grid>();
  RegisterClasses<PointerEvents, Button, Toggle, ToggleGroup, Slider, ScrollBar, ScrollView, InputField, CaretMark>();
  for (const char* property : {"anchor", "pivot", "size", "offset", "margin", "least", "aspect", "grow", "loose"}) {
    TemplateReader::Forward(property, "Rectangle", property);
  }
  AddSightCommands();
  AddTouchCommands();
  AddMonkeyCommands();
}
