// Greys take the colours of a ramp, and what is coloured stays as it is drawn. The sprite's colour says how: red the row, by its
// middle; green how much of its colours it has, the rest is white.
property texture _RampTex
---
vec4 Paint()
{
	vec4 picture = Picture();
	vec3 drawn = picture.rgb / max(picture.a, .004);
	float colourful = max(drawn.r, max(drawn.g, drawn.b)) - min(drawn.r, min(drawn.g, drawn.b));
	vec3 color = mix(_RampTexAt(vec2(drawn.g, meshColor.r)).rgb, drawn, smoothstep(.02, .06, colourful));
	return vec4(mix(vec3(1), color, meshColor.g), 1) * picture.a;
}
