#pragma once
#include <Radaz.Sprites/RadazSprite.h>
#include <engine/animation/Tween.h>
#include <game/frame/stage/GradientSky.h>

namespace RadazTrovapark::VozezAzuZiza
{

// The colours of the whole shaft drift on to a neighbour in a ring of palettes, every few seconds. What takes part is drawn
// white, and its name begins with "rock" or "ice"; the grey that it has in its template says which of the rocks' tones is its own.
class VozezAzuZizaColorController : public Component
{
public:
	void Dye(const SceneObject& things); // with all below it, once
	void ResetColorController();         // other colours at once
	void EnableColorChange(bool isEnabled);

protected:
	void OnWake() override;

private:
	struct Palette
	{
		Gradient sky;   // from its foot to its top
		Gradient rocks; // from the darkest tone to the brightest
		Color ice;
		FIELDS(sky, rocks, ice)
	};

	struct Dyestuff // for all sprites of one tone
	{
		Ref<Material> material;
		float tone;
	};

	Material* MaterialOf(float tone);
	Color ColorOf(float tone) const; // now
	void ChooseNewColor();
	void StartColorChange();
	void Show(float ratio); // of the way from the last palette to the new one

	std::vector<Palette> m_Palettes;
	Ref<GradientSky> m_Sky;

	std::vector<Dyestuff> m_Dyestuffs;
	Tween m_NextChange, m_Change;
	size_t m_ColorIndex = 0, m_PreviousColorIndex = 0;
	float m_Shown = 1;

	FIELDS(m_Palettes, m_Sky)
};

}
