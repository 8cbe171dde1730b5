#include "engine/fields/RegisterClass.h"
#include "parents/example/ZMMyCenterExample.h"

void RegisterExample() { engine::RegisterClasses<Inkleaf::ExampleServiceOverlay, Inkleaf::ZMMyCenterExample>(); }
