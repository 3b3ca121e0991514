/*
 * Makes the floors flare up by lending them another shader, while a tween drives brightness and
 * pulse along two curves, and then gives them back their own.
 */
#include "GridBackground.h"

namespace RadazTrovapark::MainMenu
{

REGISTER(GridBackground)

void GridBackground::Blast(float time, const Callback<>& onDone)
{
	// The old blast must finish before anything is stored: otherwise the blast shader would be
	// noted as a usual one, and the list would no longer match m_Floors index by index.
	if (m_Blast.IsPlaying()) m_Blast.Kill(true);
	m_OnDone = onDone;
	for (Radaz::Sprites::RadazSprite* floor : m_Floors)
	{
		Material& material = *floor->MeshRenderer()->OwnMaterial();
		m_UsualShaders.emplace_back(material.Shader());
		material.SetShader(m_BlastMaterial->Shader()); // at rest the floor is drawn without it, which is cheaper
	}
	m_Blast = Tween::Run(this, 0.f, 1.f, time, [this](float ratio) { Show(ratio); }).Ease(Ease::Linear).OnComplete(this, &GridBackground::Finish);
}

void GridBackground::Show(float ratio)
{
	for (Radaz::Sprites::RadazSprite* floor : m_Floors)
	{
		Material& material = *floor->MeshRenderer()->OwnMaterial();
		material.SetFloat(COLOR_BRIGHTNESS_PROPERTY, m_BlastAnimationBrightnessCurve(ratio));
		material.SetFloat(PULSE_SPEED_PROPERTY, m_BlastAnimationSpeedCurve(ratio));
	}
}

void GridBackground::Finish()
{
	for (size_t i = 0; i < m_Floors.size(); ++i) m_Floors[i]->MeshRenderer()->OwnMaterial()->SetShader(m_UsualShaders[i]);
	m_UsualShaders.clear();
	std::exchange(m_OnDone, {})();
}

}
