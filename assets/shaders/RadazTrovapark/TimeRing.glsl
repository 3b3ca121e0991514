// A ring that is eaten up from its end, like the hand of a clock in reverse. On a square.
property float _CutOff 1                      // how much of it is left
---
const float Radius = .79, HalfWidth = .085;

vec4 Paint()
{
	vec2 at = meshPlace.xy * 2. - 1.;
	float part = fract(atan(at.x, at.y) / 6.2831853 + 1.);
	float cover = clamp(.5 + (HalfWidth - abs(length(at) - Radius)) / fwidth(at.x), 0., 1.);
	return part < _CutOff ? Plain() * cover : vec4(0.);
}
