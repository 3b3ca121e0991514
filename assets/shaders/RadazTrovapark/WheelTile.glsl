// A card on the menu's wheel: cut off at two heights and two sides, darker the farther it is, and broken like UIGlitch when asked to.
property float _ClipTop 100000
property float _ClipBottom -100000
property float _ClipLeft -100000
property float _ClipRight 100000
property float _MaxZDepth 2000
property color _FadeColor #1A0F3C
property float _Alpha 1
property float _GlitchRatio 1                 // 0 to 1, how broken it is
property float _DisplacementIntensity 0.08
property float _DisplacementNumber 12
property float _ColorAberrationSpeed 1
property float _ColorAberrationOffset 0.03
property color _AberrationColor1 #00E1FFCC
property color _AberrationColor2 #FF2CB8CC
keyword USE_GLITCH
glitch with USE_GLITCH
keep y between _ClipBottom _ClipTop
keep x between _ClipLeft _ClipRight
fade to _FadeColor over _MaxZDepth power 6.5
opacity _Alpha
