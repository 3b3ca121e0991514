/*
 * Follows the active patty from the drop until it is placed or lost. A flip is passed on when the
 * pan starts upwards; each physics step then looks whether the patty rests beyond the pan or has
 * fallen too low. Placing it scores, squashes the stack and perhaps moves it, and a delay leads to
 * the next call. A loss ends the game as soon as there is a layer.
 */
#include "PattyManager.h"
#include <engine/animation/Tween.h>
#include <engine/core/Time.h>
#include <game/frame/haptics/HapticFeedbackGenerator.h>

namespace RadazTrovapark::DirizodOvo
{

REGISTER(PattyManager)

namespace
{

constexpr float MoveTime = 1;
constexpr float SquashTime = 0.3f;
constexpr float SquashDelay = 0.03f; // from layer to layer
constexpr size_t SquashedLayers = 8;
constexpr float GlowTime = 0.8f;

}

void PattyManager::OnWake()
{
	m_BunStart = m_BottomBun->Position();
	m_Dropper->OnPattyDropped.Add(this, &PattyManager::OnPattyDropped);
	m_Flipper->OnFlipperStateChange.Add(this, &PattyManager::OnFlipperStateChange);
}

void PattyManager::Reset()
{
	m_IsPlaying = m_IsStackMoving = false;
	m_DropDelay = 0;
	// Before the bun is set back, or a move still under way would carry it off again.
	Tweens::Kill(m_BottomBun);
	for (const auto& patty : m_PlacedPatties) Destroy(&patty->Owner());
	if (m_ActivePatty) Destroy(&m_ActivePatty->Owner());
	m_PlacedPatties.clear();
	m_ActivePatty = m_LastPlacedPatty = m_HighestPatty = nullptr;
	m_BottomBun->SetPosition(m_BunStart);
	m_StraightGlow->SetActive(false);
	m_Dropper->Reset();
}

void PattyManager::OnFlipperStateChange()
{
	// Only the start of an upward swing throws, and only a patty that is still left of the valid
	// position; one beyond it is left alone.
	if (m_Flipper->State() != eFlipperState::MOVING_UP || !m_ActivePatty || m_ActivePatty->Position().x >= m_ValidPattyPosition->Position().x) return;
	m_ActivePatty->Flip();
	OnPattyFlipped(*m_ActivePatty);
}

void PattyManager::OnPhysicsStep()
{
	if (!m_IsPlaying) return;
	// Sent when the delay is over, not at the landing itself, and also after a first patty was
	// lost. The dropper tries again on it.
	if (m_DropDelay > 0 && (m_DropDelay -= Time::PhysicsStep()) <= 0) OnPattyPlaced();
	if (!m_ActivePatty) return;
	const glm::vec2 place = m_ActivePatty->Position();
	// A patty at rest on the pan is neither placed nor lost and waits for its throw.
	if (m_ActivePatty->IsAtRest() && place.x > PanEndX()) PlacePatty();
	else if (place.y < m_DespawnPattyHeight->Position().y) LosePatty();
}

void PattyManager::PlacePatty()
{
	Patty& patty = *m_ActivePatty;
	m_ActivePatty = nullptr;
	patty.Place(*m_PlacedPattyParent);
	patty.ChangePhysicsMaterial(m_BottomBun->Need<Collider>()); // the next one lands on it as on the bun
	m_PlacedPatties.push_back(&patty);
	if (!m_HighestPatty || patty.GetHighestPosition().y > m_HighestPatty->GetHighestPosition().y) m_HighestPatty = &patty;
	// Needs the previous layer in m_LastPlacedPatty, so the new one may take its place only
	// afterwards.
	UpdateScore(patty);
	if (m_LastPlacedPatty) m_LastPlacedPatty->ShowSnug(false);
	patty.ShowSnug(true);
	m_LastPlacedPatty = &patty;
	SquashStack();
	// Both are needed: enough layers and a top above the anchor. While the stack moves no delay
	// runs; MoveStack starts it at the end.
	if (int(m_PlacedPatties.size()) >= ZazuRazarConfigurationValues::Values().GamePlayValues.RepositionCount && m_HighestPatty->GetHighestPosition().y > m_RepositonToPositionAnchor->Position().y) MoveStack();
	else m_DropDelay = ZazuRazarConfigurationValues::Values().GamePlayValues.PattyDropDelay;
}

void PattyManager::UpdateScore(Patty& patty)
{
	const auto& values = ZazuRazarConfigurationValues::Values().GamePlayValues;
	const glm::vec3 place(patty.Position(), 0);
	// Measured against the last layer, not the bun, so the first patty is never straight. With a
	// threshold of 0.3, layers at 2.1 and 2.3 are.
	const bool isStraight = m_LastPlacedPatty && std::abs(place.x - m_LastPlacedPatty->Position().x) < values.PattyStackThreshold;
	m_Point->At(place, 1, !isStraight);
	if (isStraight)
	{
		m_StackBonus->At(place, values.PattyStackBonus, false);
		Vibrate(Outcome::SUCCESS);
		patty.Flash();
		m_LastPlacedPatty->Flash();
		m_StraightGlow->SetPosition({(place.x + m_LastPlacedPatty->Position().x) / 2, (place.y + m_LastPlacedPatty->Position().y) / 2, m_StraightGlow->Position().z});
		m_StraightGlow->SetActive(true);
		// The delay of an earlier glow would switch this one off too soon.
		Tweens::Kill(this);
		Tween::Delay(this, GlowTime, [this] { m_StraightGlow->SetActive(false); });
	}
	OnPattyLanded(isStraight);
}

// The weight is felt from layer to layer.
void PattyManager::SquashStack()
{
	for (size_t layer = 0; layer < std::min(m_PlacedPatties.size(), SquashedLayers); ++layer)
	{
		// From the newest layer down: 1, 0.67, 0.5 and so on, which flattens them by 0.25, 0.17
		// and 0.125, each 0.03 seconds after the one above.
		const float strength = 1 / (1 + 0.5f * float(layer));
		Tween::PunchScale(&m_PlacedPatties[m_PlacedPatties.size() - 1 - layer]->Picture(), {0.07f * strength, -0.25f * strength, 0}, SquashTime, 2).After(SquashDelay * float(layer));
	}
}

// Its top comes back to where one can reach it.
void PattyManager::MoveStack()
{
	float x = 0;
	for (const auto& patty : m_PlacedPatties) x += patty->Position().x;
	// The mean x of all layers with the height of the highest, so one crooked layer hardly shifts
	// the stack. With the anchor at (0, 2) and this at (1, 6) the bun moves by (-1, -4).
	const glm::vec2 top(x / float(m_PlacedPatties.size()), m_HighestPatty->Position().y);
	m_IsStackMoving = true;
	Tween::Move(m_BottomBun, glm::vec3(glm::vec2(m_RepositonToPositionAnchor->Position()) - top, 0), MoveTime).Relative().Ease(Ease::InOutQuad).OnComplete(this, [this]
	{
		m_IsStackMoving = false;
		m_DropDelay = ZazuRazarConfigurationValues::Values().GamePlayValues.PattyDropDelay;
	});
}

void PattyManager::LosePatty()
{
	// Read before the patty is destroyed, as the listeners get the place afterwards.
	const glm::vec2 place = m_ActivePatty->Position();
	Destroy(&m_ActivePatty->Owner());
	m_ActivePatty = nullptr;
	OnPattyLost(place);
	// Until a first layer lies on the bun a loss costs nothing but the delay.
	if (m_PlacedPatties.empty())
	{
		m_DropDelay = ZazuRazarConfigurationValues::Values().GamePlayValues.PattyDropDelay;
		return;
	}
	// Stops the physics steps of the game before the listeners hear of the loss.
	m_IsPlaying = false;
	OnGameLost();
}

}
