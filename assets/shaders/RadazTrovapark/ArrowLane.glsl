// A lane with bright edges and arrows along it. The mesh says how far across (0 to 1) and how far along a point lies.
property float _Run 0                         // how far the arrows have come
property color _EdgeColor #00DFFC
property color _ArrowColor #73EDFD
---
vec4 Paint()
{
	float side = abs(meshPlace.x * 2. - 1.), soft = fwidth(meshPlace.x) * 2.;
	float phase = fract((meshPlace.y + side * .6 - _Run) * 1.2) - .5;
	float arrow = clamp(.5 + (.13 - abs(phase)) / (soft * .6), 0., 1.) * clamp((.5 - side) / soft, 0., 1.);
	vec4 lane = mix(Plain(), _ArrowColor, arrow);
	return mix(lane, _EdgeColor, clamp((side - .76) / soft, 0., 1.)) * clamp((1. - side) / soft, 0., 1.);
}
