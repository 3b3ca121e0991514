// Greys become three colours: black the one of outlines, the middle the base, white the highlight.
property color _GrayscaleOutlineColor #FFFFFF
property color _GrayscaleBaseColor #FFFFFF
property color _GrayscaleHighlightColor #FFFFFF
keyword USE_GRAYSCALE_COLORING
keyword USE_VERTEX_COLORS                     // and the sprite's own colour on top
plain unless USE_GRAYSCALE_COLORING
---
vec4 Paint()
{
	vec4 picture = Picture();
	float grey = picture.g / max(picture.a, .004) * 2.;
	vec4 color = mix(mix(_GrayscaleOutlineColor, _GrayscaleBaseColor, min(grey, 1.)), _GrayscaleHighlightColor, max(grey - 1., 0.));
	return vec4(clamp(color.rgb, 0., 1.) * meshColor.rgb, 1.) * clamp(color.a, 0., 1.) * picture.a * meshColor.a;
}
