// A flying ring of the tower. The mesh says in its texture coordinates 1 how far each point trails behind at full speed.
property float _Speed 0                       // 0.01 to 1
property float _FadeAmount 0                  // 0 to 1, how much it glows
property color _GlowColor #FFF3D0             // next to the ring
property color _GlowColor2 #FFB4F473
property color _GlowColor3 #FA70F54D
blend solid
stretch by _Speed
halo by _FadeAmount to _GlowColor3 width 0.3
halo by _FadeAmount to _GlowColor2 width 0.19
halo by _FadeAmount to _GlowColor width 0.08
