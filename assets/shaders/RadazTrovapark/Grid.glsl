// The stage floor: at more than its usual brightness, waves of light run over it.
property float _ColorBrightness 1
property float _PulseTimeOffset 0             // where the waves are; 1 is a whole wave further
property float _ClipTop 100000
property float _ClipBottom -100000
keep y between _ClipBottom _ClipTop
---
vec4 Paint()
{
	vec4 floor = Plain();
	float wave = .5 + .5 * sin(world.y * .04 + _PulseTimeOffset * 6.2832);
	float light = 1. + (_ColorBrightness - 1.) * (.4 + .6 * wave);
	return vec4(min(floor.rgb * light, floor.a), floor.a);
}
