#include "RadazTrovaparkGameInitializer.h"

namespace Radaz::ProjectTemplate::Initialization
{

REGISTER(RadazTrovaparkGameInitializer)

void RadazTrovaparkGameInitializer::InitializeGame()
{
	InitSeededRandom();
}

void RadazTrovaparkGameInitializer::InitSeededRandom()
{
	m_SeededRandom = Configurations::DynamicConfiguration::Create<SeededRandom::RandomInitializer>();
	m_SeededRandom->Initialize(0, false);
	m_SeededRandom->Load();
}

}
