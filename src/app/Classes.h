#pragma once

/// Makes every class known by name, in the order of the folders in src/layers.txt.
void RegisterAllClasses();
