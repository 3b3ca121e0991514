// Greys become colours: black takes the left end of the ramp, white the right one.
property texture _RampTex
property float _RampIndex .5                  // which row, if it has several: the middle of the second of four is at 0.375
---
vec4 Paint()
{
	vec4 grey = Plain();
	vec4 color = _RampTexAt(vec2(grey.r / max(grey.a, .004), _RampIndex));
	return color * grey.a;
}
