/*
 * Ties a glitch look to the press of a button by changing the materials of the renderers below it.
 * OnWake collects those materials once, and each later press, release, fire or cancel goes through
 * SetGlitchKeyword, which walks the collected list. There are two modes: either the shader keyword
 * itself is switched, or it stays on and only the displacement value moves between 0 and its
 * stored amount.
 */
#include "ButtonGlitch.h"
#include <Radaz.Advertising/Helpers/AdvertisementHelper.h>

REGISTER(ButtonGlitch)
REGISTER(PreloadAdvertisementButtonGlitch)

namespace
{

constexpr const char* USE_GLITCH = "USE_GLITCH";
constexpr const char* DISPLACEMENT_SPEED_PROPERTY = "_DisplacementIntensity";

}

void ButtonGlitch::OnWake()
{
	ActionUIButton::OnWake();
	for (auto* renderer : Owner().GetAllBelow<MeshRenderer>(true))
	{
		if (!renderer->SharedMaterial() || !renderer->SharedMaterial()->HasProperty(DISPLACEMENT_SPEED_PROPERTY)) continue;
		Material* material = renderer->OwnMaterial();
		m_ButtonMaterials.emplace_back(material);
		if (!m_UseChromaticIdle) continue;
		// Pushed in the same pass as its material, so index i means the same material in both
		// lists. Without the idle mode this list stays empty.
		m_DisplacementSpeeds.push_back(material->Float(DISPLACEMENT_SPEED_PROPERTY));
		material->EnableKeyword(USE_GLITCH);
		material->SetFloat(DISPLACEMENT_SPEED_PROPERTY, 0);
	}
}

void ButtonGlitch::SetGlitchKeyword(bool on)
{
	if (m_PermanentGlitch) return;
	for (size_t i = 0; i < m_ButtonMaterials.size(); ++i)
	{
		if (m_UseChromaticIdle) m_ButtonMaterials[i]->SetFloat(DISPLACEMENT_SPEED_PROPERTY, on ? m_DisplacementSpeeds[i] : 0);
		else m_ButtonMaterials[i]->SetKeyword(USE_GLITCH, on);
	}
}

void ButtonGlitch::EnablePermanentGlitch()
{
	// Must come before the flag, since SetGlitchKeyword returns at once when the flag is set.
	SetGlitchKeyword(true);
	m_PermanentGlitch = true;
}

bool ButtonGlitch::OnButtonDown()
{
	const bool isAccepted = ActionUIButton::OnButtonDown();
	if (isAccepted) SetGlitchKeyword(true);
	return isAccepted;
}

void ButtonGlitch::OnButtonUp()
{
	ActionUIButton::OnButtonUp();
	SetGlitchKeyword(false);
}

void ButtonGlitch::OnButtonFire()
{
	ActionUIButton::OnButtonFire();
	SetGlitchKeyword(false);
}

void ButtonGlitch::OnButtonCancel()
{
	ActionUIButton::OnButtonCancel();
	SetGlitchKeyword(false);
}

void PreloadAdvertisementButtonGlitch::OnButtonFire()
{
	if (!m_CachedAdLocation.empty()) Radaz::Advertising::Helpers::AdvertisementHelper::PreloadAdvertisement(m_CachedAdLocation, false);
	ButtonGlitch::OnButtonFire();
}
