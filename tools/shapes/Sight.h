#pragma once
#include "Body.h"

// Leaves of a body what can be seen of it from outside, from somewhere at least: forms sink into each other, and what is
// inside would be drawn for nothing. Answers whether all that is left is seen from its front only.
bool KeepWhatIsSeen(Body& body);

// How much another body looks like this one, from all round: how wide the widest spot is where they have different colours.
float Difference(const Body& body, const Body& other);
