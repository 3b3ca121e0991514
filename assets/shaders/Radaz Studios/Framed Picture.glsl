// A picture from the web in a frame: the mask says where it is seen, the outline lies on it, and it can light up to make room for
// another. Mask and outline fill the mesh, the picture a part of it.
property texture _MaskTex
property texture _OutlineTex
property vector _PictureArea 0 0 1 1          // its corner, width and height
property float _FlashAmount 0                 // 0 the picture, 1 white
---
vec4 Paint()
{
	vec2 at = (meshPlace.xy - _PictureArea.xy) / _PictureArea.zw;
	vec4 picture = PlainAt(vec2(at.x, 1. - at.y)) * _MaskTexAt(meshPlace.xy).a, outline = _OutlineTexAt(meshPlace.xy) * fill.a;
	picture.rgb = mix(picture.rgb, vec3(picture.a), _FlashAmount);
	return outline + picture * (1. - outline.a);
}
