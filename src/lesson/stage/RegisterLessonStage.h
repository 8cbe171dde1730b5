#pragma once

void RegisterLessonStage();
