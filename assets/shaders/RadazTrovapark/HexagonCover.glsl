// A wall of hexagons that grow over the screen, the outer ones first, in tones of one colour. On a quad round (0, 0).
property float _FillRatio 0                   // 0 nothing is covered, 1 everything
---
const float Width = 128.;
const float Rings = 6.;    // from the middle to where all begin together
const float Share = .26;   // of the time, that one hexagon takes
const vec2 Right = vec2(1., 0.), Slanted = vec2(.5, .8660254); // across the sides; the others mirror these

// From the edge of a hexagon with a point at the top, outwards; its corners may be round.
float FromEdge(vec2 at, float halfWidth, float radius)
{
	at = abs(at);
	if (dot(at, Slanted) > at.x) at = vec2(dot(at, Slanted), abs(dot(at, vec2(-.8660254, .5))));
	vec2 beyond = vec2(at.x - halfWidth + radius, max(at.y - (halfWidth - radius) * .57735, 0.));
	return (beyond.x > 0. ? length(beyond) : beyond.x) - radius;
}

vec4 Hexagon(vec2 middle, vec2 inside, float pixel)
{
	float row = floor(middle.y / (Width * .8660254) + .5), column = floor(middle.x / Width - row * .5 + .5);
	float ring = (abs(row) + abs(column) + abs(row + column)) * .5;
	float begins = (1. - Share) * (1. - min(ring / Rings, 1.));
	float grown = clamp((_FillRatio - begins) / Share, 0., 1.);
	float missing = max(1. - grown / .7, 0.), size = 1. - missing * missing;
	float cover = size < .01 ? 0. : clamp(.5 - FromEdge(inside, size * Width * .5, .31 * (1. - size) * size * Width) / pixel, 0., 1.);

	vec3 color = fill.rgb / max(fill.a, .004);
	float tone = mod(column - row, 3.);
	vec3 last = tone < .5 ? color : tone < 1.5 ? mix(color, vec3(1.), .1) : mix(color, vec3(.102, .059, .235), .08);
	return vec4(mix(mix(color, vec3(1.), .45), last, smoothstep(.6, 1., grown)), 1.) * cover;
}

vec4 Paint()
{
	// Two grids of rectangles hold the middles of all hexagons; the nearer middle counts.
	vec2 period = vec2(Width, Width * 1.7320508);
	vec2 even = mod(world.xy + period * .5, period) - period * .5, odd = mod(world.xy, period) - period * .5;
	vec2 inside = dot(even, even) < dot(odd, odd) ? even : odd;

	// Where two of them share a pixel, their parts add up.
	vec2 side = dot(abs(inside), Slanted) > abs(inside.x) ? Slanted : Right;
	vec2 toNeighbour = side * Width * vec2(inside.x < 0. ? -1. : 1., inside.y < 0. ? -1. : 1.);
	float pixel = fwidth(world.x);
	vec2 middle = world.xy - inside;
	return (Hexagon(middle, inside, pixel) + Hexagon(middle + toNeighbour, inside - toNeighbour, pixel)) * fill.a;
}
