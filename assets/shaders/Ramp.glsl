// Greys become colours: black takes the left end of the ramp, white the right one.
property texture _RampTex
---
vec4 Paint()
{
	vec4 grey = Plain();
	vec4 color = _RampTexAt(vec2(grey.r / max(grey.a, .004), .5));
	return color * grey.a;
}
