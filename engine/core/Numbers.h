#pragma once
#include "Namespace.h"
#include <glm/glm.hpp>
#include <glm/gtc/quaternion.hpp>

// The numeric rules that the whole app shares. What glm does alike (mix, clamp, dot) is taken from there.
namespace Engine
{

bool AboutEqual(float a, float b);
bool AboutEqual(glm::vec3 a, glm::vec3 b); // vectors and colours: closer than 0.00001
bool AboutEqual(glm::vec4 a, glm::vec4 b);

glm::vec3 Normalized(glm::vec3 vector); // zero when it is shorter than 0.00001
glm::vec2 Normalized(glm::vec2 vector);
float AngleBetween(glm::vec3 a, glm::vec3 b); // degrees, 0 when one of them is zero

float Blend(float from, float to, float t);        // t is held between 0 and 1
float BlendAngles(float from, float to, float t);  // degrees, the short way round
float BlendRatio(float from, float to, float value); // where the value lies between them, 0 to 1
float MoveTowards(float from, float to, float atMost);      // never overshoots
glm::vec3 MoveTowards(glm::vec3 from, glm::vec3 to, float atMost);
float MoveAngleTowards(float from, float to, float atMost); // degrees
glm::vec3 RotateTowards(glm::vec3 from, glm::vec3 to, float degreesAtMost, float lengthAtMost); // zero stays zero
float Repeat(float value, float length);           // 0 to length, also for negative values
float AngleNear(float other, float angle);         // degrees: the same direction, but at most a half turn from the other

// Follows a moving target like a spring that never swings over it. The caller keeps the velocity.
float SmoothDamp(float from, float to, float& velocity, float seconds, float frame, float maxSpeed = 1e30f);
glm::vec3 SmoothDamp(glm::vec3 from, glm::vec3 to, glm::vec3& velocity, float seconds, float frame, float maxSpeed = 1e30f);

int RoundToInt(float value); // halves to the even number; what doesn't fit gives the smallest integer
int TruncateToInt(float value);

}
