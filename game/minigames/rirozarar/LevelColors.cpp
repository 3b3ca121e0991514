/*
 * Paints wall, rock, background and fog from one palette. A sudden choice and a slow blend both
 * end in Show, which remembers what is on the screen, so that the next blend can set out from
 * there.
 */
#include "LevelColors.h"
#include <engine/animation/Tween.h>
#include <engine/core/GlobalRandom.h>
#include <engine/drawing/Lighting.h>

namespace RadazTrovapark::RiroZArar
{

REGISTER(LevelColors)

namespace
{

constexpr float COLOR_CHANGE_TIME = 1;

LevelColors::Palette Between(const LevelColors::Palette& from, const LevelColors::Palette& to, float part)
{
	return {Blend(from.Piece, to.Piece, part), Blend(from.OtherPiece, to.OtherPiece, part), Blend(from.Rock, to.Rock, part), Blend(from.FarRock, to.FarRock, part),
		Blend(from.Depth, to.Depth, part)};
}

}

void LevelColors::ChooseAny()
{
	Tweens::Kill(this);
	m_ColorIndex = GlobalRandom::Range(0, int(m_Palettes.size()));
	Show(m_Palettes[size_t(m_ColorIndex)]);
}

void LevelColors::GoToNeighbour()
{
	const int count = int(m_Palettes.size());
	// Adding count - 1 is a step back that never goes below zero: of 5 palettes, 0 leads to 4.
	m_ColorIndex = (m_ColorIndex + (GlobalRandom::Range(0, 2) ? count - 1 : 1)) % count;
	Tweens::Kill(this);
	// The start is a copy, since Show changes m_Shown at each step. A blend cut short goes on from
	// its mixed colours without a jump.
	Tween::Run(this, 0.f, 1.f, COLOR_CHANGE_TIME, [this, from = m_Shown, to = m_Palettes[size_t(m_ColorIndex)]](float part) { Show(Between(from, to, part)); })
		.Ease(m_ColorChangeCurve);
}

void LevelColors::Show(const Palette& colors)
{
	m_Shown = colors;
	m_PieceMaterial->SetColor(colors.Piece);
	m_OtherPieceMaterial->SetColor(colors.OtherPiece);
	m_Rock->SetColors(colors.Rock, colors.FarRock);
	m_Camera->background = colors.Depth;
	m_Fog = Lighting::ClaimFog({true, m_FogStart, m_FogEnd, colors.Depth});
}

void LevelColors::OnDisable() { m_Fog.End(); }

}
