// Seen only where another picture is, which may be pulled: its edges keep their size, and what is between them is stretched.
property texture _MaskTex
property vector _MaskArea 0 0 1 1             // in the world: its corner, width and height
property vector _MaskEdges .5 .5 .5 .5        // left, right, bottom, top; in the world, too
property vector _MaskPlace 0 0 1 1            // two corners of it in its texture
---
vec4 Paint()
{
	vec2 low = _MaskEdges.xz, high = _MaskEdges.yw, from = world.xy - _MaskArea.xy, left = _MaskArea.zw - from;
	vec2 drawn = (min(from, low) + max(high - left, 0.)) / (low + high);
	return Plain() * _MaskTexAt(mix(_MaskPlace.xy, _MaskPlace.zw, clamp(drawn, 0., 1.))).a;
}
