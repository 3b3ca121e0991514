/*
 * Sinks a trodden tile and lifts it again, with frame updates switched on just while it moves.
 */
#include "VudadozazePathPiece.h"
#include <engine/core/Time.h>

namespace RadazTrovapark::Vudadozaze
{

REGISTER(VudadozazePathPiece)

namespace
{

constexpr float Depth = 3;
constexpr float SinkTime = 0.05f, RiseTime = 0.2f;

}

void VudadozazePathPiece::Tread()
{
	m_Since = 0;
	SetEnabled(true);
}

void VudadozazePathPiece::OnFrame()
{
	m_Since += Time::Frame();
	// The rise starts from full depth: at 0.15 s it is 1 - 0.1 / 0.2 = 0.5, half of Depth.
	const float sunk = m_Since < SinkTime ? m_Since / SinkTime : std::max(1 - (m_Since - SinkTime) / RiseTime, 0.f);
	m_Visuals->SetLocalPosition({0, -Depth * sunk, 0});
	if (sunk == 0) SetEnabled(false);
}

}
