#pragma once
#include <Radaz.Initialization/ModuleInitializer.h>
#include <game/frame/random/RandomInitializer.h>

namespace Radaz::ProjectTemplate::Initialization
{

// Starts the game's own services, once, after all modules. Each of them may use those above it.
class RadazTrovaparkGameInitializer : public Radaz::Initialization::GameInitializer
{
protected:
	void InitializeGame() override;

private:
	void InitSeededRandom();

	Ref<SeededRandom::RandomInitializer> m_SeededRandom;

	FIELDS()
};

}
