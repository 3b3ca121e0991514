#pragma once
#include "Body.h"

// Leaves of a body what can be seen of it from outside, from somewhere at least: forms sink into each other, and what is
// inside would be drawn for nothing. Faces whose back can be seen get a second one that looks there. So what is left is
// seen from its front only, and is finished sooner.
void KeepWhatIsSeen(Body& body);
