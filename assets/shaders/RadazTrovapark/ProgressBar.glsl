// The filled part of a bar: what lies between two places in the world.
property float _MinX -100000
property float _MaxX 100000
keep x between _MinX _MaxX
