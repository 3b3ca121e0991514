#pragma once
#include <Radaz.Configurations/RecordConfiguration.h>

namespace RadazTrovapark::ZizoZover
{

struct PopUpValuesData
{
	float Gravity = 0;                        // what a falling crab gains in a second, in units a physics step
	float CameraHorizontalSpeed = 0;          // units a second
	float MaximumVerticalVelocity = 0;        // units a physics step
	float HoleSpawningProbability = 0;        // of each piece of the course, 0 to 1
	float CollectableSpawningProbability = 0; // the same for coins

	FIELDS(Gravity, CameraHorizontalSpeed, MaximumVerticalVelocity, HoleSpawningProbability, CollectableSpawningProbability)
};

// What makes the game hard or easy: assets/Configs/PopUpValues.json.
class PopUpValues : public Radaz::Configurations::RecordConfiguration<PopUpValues, PopUpValuesData>
{
public:
	std::string Key() const override { return "PopUpValues"; }
};

}
