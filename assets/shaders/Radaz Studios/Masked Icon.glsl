// A square picture, seen only where a second one is.
property texture _SrcTex
---
vec4 Paint() { return Plain() * _SrcTexAt(meshPlace.xy).a; }
