// A broken screen: stripes jump sideways, and coloured ghosts show at the edges.
property float _GlitchRatio 1                 // 0 to 1, how broken it is
property float _DisplacementIntensity 0.08    // how far stripes jump, in widths of the thing
property float _DisplacementNumber 12         // stripes
property float _ColorAberrationSpeed 1        // swings of the ghosts a second
property float _ColorAberrationOffset 0.03    // how far they show, in widths
property color _AberrationColor1 #00E1FFCC
property color _AberrationColor2 #FF2CB8CC
keyword USE_GLITCH
glitch with USE_GLITCH
