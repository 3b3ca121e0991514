#pragma once

// Shows the open scenes in one language after the other: all texts must have room in their boxes, and be large enough to read.
void CheckTextsInAllLanguages();
