/*
 * Colours rocks, ice and sky from palettes and blends slowly from one palette to the next. Dye
 * gives sprites of the same tone one shared material, so a change only recolours the materials and
 * reaches all their sprites at once. Two indices and m_Shown say how far the blend has come, and
 * ColorOf works out each colour from them.
 */
#include "VozezAzuZizaColorController.h"
#include <engine/core/Whims.h>

namespace RadazTrovapark::VozezAzuZiza
{

REGISTER(VozezAzuZizaColorController)

using Radaz::Sprites::RadazSprite;

namespace
{

constexpr float COLOR_CHANGE_INTERVAL = 14, COLOR_CHANGE_DURATION = 5; // seconds
constexpr float Ice = 2; // its tone, beyond all rocks

}

// Both indices start alike, so any blend gives this one palette. There must be at least one.
void VozezAzuZizaColorController::OnWake() { m_ColorIndex = m_PreviousColorIndex = size_t(Whims().Range(0, int(m_Palettes.size()))); }

void VozezAzuZizaColorController::Dye(const SceneObject& things)
{
	for (RadazSprite* sprite : things.GetAllBelow<RadazSprite>(true))
	{
		const bool isIce = sprite->Name().starts_with("ice");
		if (!isIce && !sprite->Name().starts_with("rock")) continue;
		// The red part of a rock's colour is its tone. It has to be read before the sprite is made
		// white, so a rock should be dyed only once: the second time its tone would be 1.
		sprite->MeshRenderer()->SetSharedMaterial(MaterialOf(isIce ? Ice : sprite->Color().r));
		sprite->SetColor(Color::White);
		sprite->Refresh(true, false);
	}
}

Material* VozezAzuZizaColorController::MaterialOf(float tone)
{
	const auto known = std::find_if(m_Dyestuffs.begin(), m_Dyestuffs.end(), [&](const Dyestuff& each) { return each.tone == tone; });
	if (known != m_Dyestuffs.end()) return known->material;
	Material* material = Material::New(Shader::Sprite());
	// Uses the present state of the blend, so a tone first met during a change fits the others.
	material->SetColor(ColorOf(tone));
	m_Dyestuffs.push_back({material, tone});
	return material;
}

Color VozezAzuZizaColorController::ColorOf(float tone) const
{
	const auto of = [&](const Palette& palette) { return tone == Ice ? palette.ice : palette.rocks.At(tone); };
	return Blend(of(m_Palettes[m_PreviousColorIndex]), of(m_Palettes[m_ColorIndex]), m_Shown);
}

void VozezAzuZizaColorController::ResetColorController()
{
	// Both the waiting and the running change end first, or the latter would paint over the full
	// colour shown below.
	EnableColorChange(false);
	m_Change.Kill();
	ChooseNewColor();
	Show(1);
}

void VozezAzuZizaColorController::EnableColorChange(bool isEnabled)
{
	m_NextChange.Kill();
	if (isEnabled) m_NextChange = Tween::Delay(this, COLOR_CHANGE_INTERVAL, {this, &VozezAzuZizaColorController::StartColorChange});
}

void VozezAzuZizaColorController::ChooseNewColor()
{
	m_PreviousColorIndex = m_ColorIndex;
	// Goes to a neighbour, forwards or backwards. With 5 palettes the step back is 4: from 0 it
	// leads to 4, and from 3 to 7 % 5 = 2. So the unsigned index never drops below 0.
	const size_t step = Whims().Value() < 0.5f ? 1 : m_Palettes.size() - 1;
	m_ColorIndex = (m_ColorIndex + step) % m_Palettes.size();
}

void VozezAzuZizaColorController::StartColorChange()
{
	ChooseNewColor();
	m_Change = Tween::Run(this, 0.f, 1.f, COLOR_CHANGE_DURATION, [this](float ratio) { Show(ratio); }).Ease(Ease::InOutSine);
	// Counted from the start of this change: 19 seconds, of which 5 are blending and 14 rest. So
	// one change is over before the next moves the indices.
	m_NextChange = Tween::Delay(this, COLOR_CHANGE_DURATION + COLOR_CHANGE_INTERVAL, {this, &VozezAzuZizaColorController::StartColorChange});
}

void VozezAzuZizaColorController::Show(float ratio)
{
	m_Shown = ratio;
	for (const Dyestuff& each : m_Dyestuffs) each.material->SetColor(ColorOf(each.tone));
	Gradient sky = m_Palettes[m_ColorIndex].sky;
	// The keys stay where the new sky has them, and each starts from the old sky's colour at that
	// place. So the two skies may differ in the number of their keys.
	for (auto& key : sky.keys) key.color = Blend(m_Palettes[m_PreviousColorIndex].sky.At(key.at), key.color, ratio);
	m_Sky->SetColors(sky);
}

}
