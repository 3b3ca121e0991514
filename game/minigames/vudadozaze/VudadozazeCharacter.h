#pragma once
#include "VudadozazeCollectable.h"
#include "VudadozazePathPiece.h"
#include <engine/animation/Animator.h>
#include <engine/animation/ClipPlayer.h>
#include <game/frame/effects/Burst.h>

namespace RadazTrovapark::Vudadozaze
{

// The knight. He runs up the path, each tap turns him, and imps in his way fly off. Where there is no path he runs on for half
// a tile, until he looks down.
class VudadozazeCharacter : public Component
{
public:
	Event<VudadozazeCollectable&> EnemyReached;
	Event<> m_OnPlayerFell;

	void Init(); // back to his start
	void OnGameStart();
	void Run(float speed); // for a physics step; sideways, units a second
	void OnDirectionChanged();
	float PlayDeathSequence(float speed); // answers how long it takes

	bool IsRight() const { return m_IsRight; }
	glm::vec2 Way() const; // for one unit sideways
	glm::vec2 Velocity() const { return Way() * m_Speed; } // units a second
	glm::vec2 EndOfWay() const; // where he will run off the path, unless he turns
	glm::vec3 LastValidPathLocation() const { return m_Tile->Position(); }

protected:
	void OnWake() override;

private:
	void SetDirection(bool isRight);
	void MeetEnemies(glm::vec2 place);
	void Strike();
	void TestPath(glm::vec2 place);

	Ref<SceneObject> m_Look;              // is drawn looking left
	Ref<Animator> m_CharacterAnimator;
	Ref<Mood> m_Face;
	Ref<Burst> m_Puffs, m_Pebbles;
	Ref<ClipPlayer> m_Hit;

	glm::vec3 m_CachedStartPosition{0};
	Ref<SceneObject> m_Tile;              // the last one under his feet
	float m_StandsFor = 0;                // seconds
	float m_Speed = 0;
	bool m_IsRight = true;
	bool m_IsAlive = false;

	FIELDS(m_Look, m_CharacterAnimator, m_Face, m_Puffs, m_Pebbles, m_Hit)
};

}
