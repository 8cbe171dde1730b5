#include "engine/ui/RegisterUi.h"

#include "engine/assets/TemplateReader.h"
#include "engine/fields/RegisterClass.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Panel.h"
#include "engine/ui/Text.h"

namespace engine {

void RegisterUi() {
  RegisterClasses<Rectangle, Canvas, Image, Panel, TouchArea, Text>();
  for (const char* property : {"anchor", "pivot", "size", "offset", "margin", "least", "grow", "loose"}) {
    TemplateReader::Forward(property, "Rectangle", property);
  }
}

}  // namespace engine
