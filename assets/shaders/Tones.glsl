// Solid bodies whose flat tones stay where the light is, however they are turned: for what rolls and tumbles. Their shapes
// say tones="false". Each tone has a direction in the world, and the part of the surface that it covers: that which looks
// there by at least such a cosine.
property vector _LightAt 0 1 0 .8
property float _Light .45                     // how much whiter, 0 to 1
property vector _ShadeAt 0 -1 0 .4
property float _Shade .28                     // how much darker
property vector _GlintAt -.5 .77 -.4 .96
property float _Glint 0                       // how much of a white spot
blend solid
---
float Part(vec4 at)
{
	float near = dot(normalize(meshNormal), normalize(at.xyz));
	return clamp((near - at.w) / max(fwidth(near), .0001) + .5, 0., 1.);
}
vec4 Paint()
{
	vec4 color = Plain();
	color.rgb = mix(color.rgb, vec3(.102, .059, .235) * color.a, Part(_ShadeAt) * _Shade);
	return vec4(mix(color.rgb, vec3(color.a), max(Part(_LightAt) * _Light, Part(_GlintAt) * _Glint)), color.a);
}
