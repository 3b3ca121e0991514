// A flying ring of the tower. The mesh says in its texture coordinates 1 how far each point trails behind at full speed.
property float _Speed 0                       // 0.01 to 1
property float _FadeAmount 0                  // 0 to 1, how much it glows
property color _GlowColor #FFF3D0
blend solid
stretch by _Speed
flash by _FadeAmount to _GlowColor
