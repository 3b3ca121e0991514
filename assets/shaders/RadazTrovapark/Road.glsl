// A road from the side, bright above, with dashes. The mesh says how far along (in units) and how high up (0 to 1) a point lies.
property color _LightColor #FFF6E0
property color _DashColor #F4CE8E
property color _EdgeColor #E8963C
---
vec4 Paint()
{
	float soft = fwidth(meshPlace.y), high = meshPlace.y;
	vec4 color = mix(_EdgeColor, Plain(), clamp((high - .27) / soft, 0., 1.));
	float along = abs(fract(meshPlace.x / 1.9) - .5) * 1.9, dash = clamp((.29 - along) / (soft * .5), 0., 1.) * clamp((.09 - abs(high - .57)) / soft + .5, 0., 1.);
	color = mix(color, _DashColor, dash);
	color = mix(color, _LightColor, clamp((high - .83) / soft, 0., 1.));
	return color * clamp(high / soft, 0., 1.) * clamp((1. - high) / soft, 0., 1.);
}
