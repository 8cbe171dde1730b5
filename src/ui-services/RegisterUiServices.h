#pragma once

void RegisterUiServices();
