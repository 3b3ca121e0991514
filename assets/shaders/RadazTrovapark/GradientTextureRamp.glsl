// Greys become colours of one row of the ramp. Between two rows they mix, and after the last comes the first again: of five
// rows, the second stands at 0.2, and 0.9 lies half-way from the last to the first.
property texture _RampTex
property float _RampIndex 0
---
vec4 Paint()
{
	vec4 grey = Plain();
	float rows = _RampTexSize.y, row = fract(_RampIndex) * rows, next = mod(floor(row) + 1., rows), light = grey.r / max(grey.a, .004);
	vec4 color = mix(_RampTexAt(vec2(light, (floor(row) + .5) / rows)), _RampTexAt(vec2(light, (next + .5) / rows)), fract(row));
	return color * grey.a;
}
