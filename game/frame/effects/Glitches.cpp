/*
 * Drives the glitch keyword of a shader in three ways. GlitchIt turns it on once at the start.
 * Flicker counts down through broken and whole phases in turn and switches the keyword on fitting
 * materials below its object. IdleMultiGlitchController swaps temporary materials into one object
 * of its list, and Rest puts the former ones back.
 */
#include "Glitches.h"
#include <engine/core/Time.h>
#include <engine/core/Whims.h>

REGISTER(GlitchIt)
REGISTER(Flicker)
REGISTER(IdleMultiGlitchController)

namespace
{

constexpr const char* GLITCH_KEYWORD = "USE_GLITCH";
constexpr const char* GLITCH_SHADER = "RadazTrovapark/UIGlitch";

}

void GlitchIt::OnStart()
{
	auto& renderer = Need<Renderer>();
	(m_UseSharedMaterial ? renderer.SharedMaterial() : renderer.OwnMaterial())->EnableKeyword(GLITCH_KEYWORD);
}

void Flicker::Begin()
{
	m_IsBroken = true;
	m_Left = m_GlitchTime;
	ShowBroken(true);
}

void Flicker::OnDisable()
{
	m_Left = 0;
	if (std::exchange(m_IsBroken, false)) ShowBroken(false);
}

void Flicker::OnFrame()
{
	// Zero or less means that nothing is counting. Otherwise the frame's time is taken off, and
	// only the frame that uses up the rest goes on: 0.02 s left and a frame of 0.03 s end the
	// phase.
	if (m_Left <= 0 || (m_Left -= Time::Frame()) > 0) return;
	if (!std::exchange(m_IsBroken, false)) return Begin();
	ShowBroken(false);
	m_Left = Whims().Range(m_Delay.Min, m_Delay.Max);
}

// Looked up each time: what it shows may have got another material meanwhile.
void Flicker::ShowBroken(bool isBroken) const
{
	for (auto* renderer : Owner().GetAllBelow<MeshRenderer>(true))
		if (const Material* material = renderer->SharedMaterial(); material && material->HasProperty("_DisplacementIntensity"))
			renderer->OwnMaterial()->SetKeyword(GLITCH_KEYWORD, isBroken);
}

void IdleMultiGlitchController::OnWake()
{
	m_GlitchTimer.OnDone.Add(this, &IdleMultiGlitchController::OnTimer);
	m_GlitchTimer.Start(m_Random.Range(m_Delay.Min, m_Delay.Max));
}

void IdleMultiGlitchController::OnTimer()
{
	// Read before Rest, which empties the list. If Glitch then changes no renderer, the list stays
	// empty and the next turn tries again after m_GlitchTime.
	const bool wasGlitching = !m_Glitched.empty();
	Rest();
	if (!wasGlitching) Glitch();
	m_GlitchTimer.Start(wasGlitching ? m_Random.Range(m_Delay.Min, m_Delay.Max) : m_GlitchTime);
}

void IdleMultiGlitchController::Glitch()
{
	if (m_GlitchedObjects.empty()) return;
	m_Last = m_Random.Other(m_Last, int(m_GlitchedObjects.size()));
	const SceneObject* object = m_GlitchedObjects[size_t(m_Last)];
	if (!object) return;
	for (auto* renderer : object->GetAllBelow<MeshRenderer>())
	{
		Material* before = renderer->SharedMaterial();
		if (!before) continue;
		// The changes below go to a new material, so others that share the old one keep their look
		// and it can be put back as it was.
		Material* material = Material::New(*before);
		material->SetShader(Shader::Find(GLITCH_SHADER));
		material->SetFloat("_ColorAberrationSpeed", m_ColorAberrationSpeed);
		material->SetFloat("_ColorAberrationOffset", m_ColorAberrationOffset);
		material->SetColor("_AberrationColor1", m_AberrationColor1);
		material->SetColor("_AberrationColor2", m_AberrationColor2);
		material->SetFloat("_DisplacementIntensity", m_DisplacementIntensity);
		material->SetFloat("_DisplacementNumber", m_DisplacementNumber);
		material->EnableKeyword(GLITCH_KEYWORD);
		renderer->SetSharedMaterial(material);
		m_Glitched.push_back({renderer, before, material});
	}
}

void IdleMultiGlitchController::Rest()
{
	for (const Glitched& each : m_Glitched)
	{
		// The renderer may be gone by now. The temporary material is destroyed either way, or
		// every glitch would leave one behind.
		if (each.renderer) each.renderer->SetSharedMaterial(each.before);
		Destroy(each.now.Get());
	}
	m_Glitched.clear();
}
