#pragma once
#include <game/frame/events/GameEventDispatcher.h>

namespace RadazTrovapark::DovozOdevo
{

class DovozOdevoSpawnSection;

struct DovozOdevoScoreBaseEvent : GameEvents::BaseGameEvent
{
	glm::vec3 Position{0}; // where the points rise
};

struct DovozOdevoPieceDestroyedEvent : DovozOdevoScoreBaseEvent
{
	int ScoreEarned = 0;
};

struct DovozOdevoBallScoreEvent : DovozOdevoScoreBaseEvent // the bee has fallen, and lies still
{
	int LayersFallen = 0;
};

struct DovozOdevoBallFellEvent : GameEvents::BaseGameEvent {}; // off the tower

struct DovozOdevoSectionDeactivatedEvent : GameEvents::BaseGameEvent // nothing is left of it
{
	DovozOdevoSpawnSection* Section = nullptr;
};

}
