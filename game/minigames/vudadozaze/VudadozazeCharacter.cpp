/*
 * Moves the knight up the path and tells others what he meets. Init puts him at his start,
 * OnGameStart sets him going, and then Run takes one physics step at a time: it moves him, looks
 * for imps and last for the path under him. Without a tile it raises m_OnPlayerFell. Run doesn't
 * look at m_IsAlive, so its caller has to stop by itself before PlayDeathSequence takes over his
 * position.
 */
#include "VudadozazeCharacter.h"
#include "PathGrid.h"
#include <Radaz.Audio/AudioManager.h>
#include <engine/animation/Tween.h>
#include <engine/core/GlobalRandom.h>
#include <engine/core/Time.h>
#include <engine/physics2d/Physics2D.h>

namespace RadazTrovapark::Vudadozaze
{

REGISTER(VudadozazeCharacter)

using Radaz::Audio::AudioManager;

namespace
{

constexpr const char* START_ANIMATION_KEY = "StartIdle";
constexpr const char* START_RUNNING_ANIMATION_KEY = "StartToRunCycle"; // and goes on running
constexpr const char* FALLING_ANIMATION_KEY = "Fall";
constexpr const char* LastGestures[] = {"Umbrella", "Waves", "Salutes"};

// The same as 22 / 40, the height of a tile over its width. With another slope he would drift off
// the middle of the tiles.
constexpr float WORLD_ANGLE_SPEED_MODIFIER = 0.55f; // upwards, as steep as the path
constexpr float OUT_OF_BOUND_CAST_SIZE = 1, COLLECTABLE_CAST_SIZE = 5;
constexpr float StartlingDistance = 90;
constexpr float CornerCutFine = 8;   // before the edge
constexpr float PhewTime = 0.6f, BraveTime = 0.5f;
constexpr float HeelTime = 0.2f;
constexpr float RunnerDepth = -0.42f, BehindPath = 0.8f;

constexpr glm::vec2 OnNothing{20, 11};              // he runs on
constexpr float DEATH_AIR_WAIT_DURATION = 0.5f;
constexpr float DEATH_MOVE_DURATION = 0.3f;
constexpr float DEATH_FALL_DISTANCE = -10;

auto TilesAt(glm::vec2 place)
{
	static const uint32_t s_Path = Layers::Mask({"Path"});
	return Physics2D::OverlapCircle(place, OUT_OF_BOUND_CAST_SIZE, {.layers = s_Path, .most = 1});
}

}

// Init moves him, so his start has to be kept before that.
void VudadozazeCharacter::OnWake() { m_CachedStartPosition = Owner().Position(); }

void VudadozazeCharacter::Init()
{
	// A death sequence that still runs would go on moving him away from his start.
	Tweens::Kill(&Owner());
	m_IsAlive = false;
	Owner().SetPosition(WithDepth(m_CachedStartPosition, RunnerDepth));
	SetDirection(true);
	m_Face->Rest();
	m_CharacterAnimator->SetTrigger(START_ANIMATION_KEY);
	m_CharacterAnimator->SetTrigger("Armed");
}

void VudadozazeCharacter::OnGameStart()
{
	m_IsAlive = true;
	m_CharacterAnimator->SetTrigger(START_RUNNING_ANIMATION_KEY);
	// Run holds him in place until this clip has had time to play.
	m_StandsFor = m_CharacterAnimator->Controller()->Find(START_RUNNING_ANIMATION_KEY)->Length();
}

void VudadozazeCharacter::SetDirection(bool isRight)
{
	m_IsRight = isRight;
	m_Look->SetLocalScale({isRight ? -1 : 1, 1, 1});
}

void VudadozazeCharacter::OnDirectionChanged()
{
	if (!m_IsAlive) return;
	// Asked before he turns, since Way still has to point to the edge he was running at.
	if (TilesAt(glm::vec2(Owner().Position()) + Way() * CornerCutFine).empty())
	{
		AudioManager::Instance().PlaySFX("vudadozaze/hero_phew");
		m_Face->Show("phew", PhewTime);
		m_Pebbles->At(Owner().Position());
	}
	SetDirection(!m_IsRight);
	Tween::PunchScale(&m_CharacterAnimator->Owner(), {0.14f, -0.14f, 0}, HeelTime, 1);
	m_Puffs->At(Owner().Position());
	AudioManager::Instance().PlaySFX(m_IsRight ? "QZJ_Sir_Right" : "QZJ_Sir_Left");
}

void VudadozazeCharacter::Run(float speed)
{
	if (m_StandsFor > 0)
	{
		m_StandsFor -= Time::PhysicsStep();
		return;
	}
	// Velocity uses it, so it is set before the step. At 100 he goes 100 sideways and 55 up in a
	// second.
	m_Speed = speed;
	const glm::vec2 place = glm::vec2(Owner().Position()) + Velocity() * Time::PhysicsStep();
	Owner().SetPosition(WithDepth(place, RunnerDepth));
	MeetEnemies(place);
	TestPath(place);
}

glm::vec2 VudadozazeCharacter::Way() const { return {m_IsRight ? 1 : -1, WORLD_ANGLE_SPEED_MODIFIER}; }

glm::vec2 VudadozazeCharacter::EndOfWay() const
{
	// Goes on in steps of 8 sideways, so the answer lies up to one step past the edge. Off the
	// path already, he gets his own place back.
	glm::vec2 place = Owner().Position();
	while (!TilesAt(place).empty()) place += Way() * CornerCutFine;
	return place;
}

void VudadozazeCharacter::MeetEnemies(glm::vec2 place)
{
	static const uint32_t s_Enemies = Layers::Mask({"Collectables"});
	for (const auto& collider : Physics2D::OverlapCircle(place, StartlingDistance, {.layers = s_Enemies}))
	{
		VudadozazeCollectable& enemy = *collider->Owner().GetAbove<VudadozazeCollectable>();
		// The wide circle finds imps within 90, but only a collider within 5 of him is struck. The
		// others are just startled, again at each step.
		if (glm::distance(glm::vec2(collider->NearestTo({place, 0})), place) > COLLECTABLE_CAST_SIZE)
		{
			enemy.Startle();
			continue;
		}
		Strike();
		EnemyReached(enemy);
	}
}

void VudadozazeCharacter::Strike()
{
	m_CharacterAnimator->SetTrigger("Strike");
	m_Face->Show("brave", BraveTime);
	m_Hit->Owner().SetActive(true);
	m_Hit->Play();
}

void VudadozazeCharacter::TestPath(glm::vec2 place)
{
	const auto tiles = TilesAt(place);
	if (tiles.empty())
	{
		// Set before the event, so that a tap no longer turns him.
		m_IsAlive = false;
		return m_OnPlayerFell();
	}
	SceneObject& tile = tiles.front()->Owner();
	// Several steps fall on one tile, but it is trodden only when he comes onto it. After a fall
	// m_Tile still holds the last one, for LastValidPathLocation.
	if (m_Tile == &tile) return;
	m_Tile = &tile;
	tile.Need<VudadozazePathPiece>().Tread();
}

float VudadozazeCharacter::PlayDeathSequence(float speed)
{
	// The speed must be above 0. At 100 he runs on for 0.2 s, and the whole answer is 0.2 + 0.5 +
	// 0.3 = 1 s.
	const float runsOn = OnNothing.x / speed;
	m_CharacterAnimator->SetTrigger(FALLING_ANIMATION_KEY);
	m_CharacterAnimator->SetTrigger(LastGestures[GlobalRandom::Range(0, int(std::size(LastGestures)))]);
	m_Face->Show("startled");
	Sequence(&Owner())
		.Append(Tween::Move(&Owner(), {m_IsRight ? OnNothing.x : -OnNothing.x, OnNothing.y, 0}, runsOn).Relative().Ease(Ease::Linear))
		.Append(Tween::Move(&Owner(), {0, 0, BehindPath}, 0).Relative())
		.Interval(DEATH_AIR_WAIT_DURATION)
		.Append(Tween::Move(&Owner(), {0, DEATH_FALL_DISTANCE, 0}, DEATH_MOVE_DURATION).Relative());
	return runsOn + DEATH_AIR_WAIT_DURATION + DEATH_MOVE_DURATION;
}

}
