#pragma once
#include <Radaz.Sprites/RadazSprite.h>
#include <engine/animation/Tween.h>

namespace RadazTrovapark::MainMenu
{

// The grid on the stage floor. In great moments it flares up, and waves of light run over it.
class GridBackground : public Component
{
public:
	static constexpr const char* COLOR_BRIGHTNESS_PROPERTY = "_ColorBrightness";
	static constexpr const char* PULSE_SPEED_PROPERTY = "_PulseTimeOffset";

	void Blast(float time, const Callback<>& onDone = {}); // one that still runs ends first

private:
	void Show(float ratio);
	void Finish();

	std::vector<Ref<Radaz::Sprites::RadazSprite>> m_Floors; // what lies behind the wheel and what lies before it
	Ref<Material> m_BlastMaterial;                          // tells the shader
	Curve m_BlastAnimationBrightnessCurve, m_BlastAnimationSpeedCurve;
	std::vector<Ref<Shader>> m_UsualShaders;                // while it blasts
	Tween m_Blast;
	Callback<> m_OnDone;

	FIELDS(m_Floors, m_BlastMaterial, m_BlastAnimationBrightnessCurve, m_BlastAnimationSpeedCurve)
};

}
