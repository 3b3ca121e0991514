#pragma once
#include <Radaz.Configurations/RecordConfiguration.h>

namespace RadazTrovapark::ZeziDadedi
{

// What makes the game hard or easy. A disc is 1.6 units wide, a marble 0.5.
struct ZeziDadediConfigData
{
	float PlayerAcceleration = 0; // speed for the way of the finger
	float PlayerDeceleration = 0; // what is left in each step of the push after the finger has lifted
	float PlayerMaxSpeed = 0;
	float PlayerDrag = 0;
	float PlayerMass = 0;

	float MoveToCenterAIMoveSpeed = 0;
	float MoveToCenterAIStopThreshold = 0;
	float MoveToCenterAICollisionMinimumImpulse = 0;
	float MoveToCenterAICollisionImpulseMultiplier = 0;
	float MoveToCenterAIPlayerCollisionImpulseMultiplier = 0;

	float ChaseAIMoveSpeed = 0;
	float ChaseAITurnSpeed = 0;
	float ChaseAIUpdateDirectionTime = 0;
	float ChaseAICollisionMinimumImpulse = 0;
	float ChaseAICollisionImpulseMultiplier = 0;
	float ChaseAIPlayerCollisionImpulseMultiplier = 0;

	float DashAIMoveSpeed = 0;
	float DashAIGracePeriod = 0;
	float DashAITimeBeforeDash = 0;
	float DashAICollisionMinimumImpulse = 0;
	float DashAICollisionImpulseMultiplier = 0;
	float DashAIPlayerCollisionImpulseMultiplier = 0;

	FIELDS(PlayerAcceleration, PlayerDeceleration, PlayerMaxSpeed, PlayerDrag, PlayerMass,
		MoveToCenterAIMoveSpeed, MoveToCenterAIStopThreshold, MoveToCenterAICollisionMinimumImpulse, MoveToCenterAICollisionImpulseMultiplier, MoveToCenterAIPlayerCollisionImpulseMultiplier,
		ChaseAIMoveSpeed, ChaseAITurnSpeed, ChaseAIUpdateDirectionTime, ChaseAICollisionMinimumImpulse, ChaseAICollisionImpulseMultiplier, ChaseAIPlayerCollisionImpulseMultiplier,
		DashAIMoveSpeed, DashAIGracePeriod, DashAITimeBeforeDash, DashAICollisionMinimumImpulse, DashAICollisionImpulseMultiplier, DashAIPlayerCollisionImpulseMultiplier)
};

// assets/Configs/ZeziDadediConfig.json
class ZeziDadediConfig : public Radaz::Configurations::RecordConfiguration<ZeziDadediConfig, ZeziDadediConfigData>
{
public:
	std::string Key() const override { return "ZeziDadediConfig"; }
};

}
