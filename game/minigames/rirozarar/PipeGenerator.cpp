/*
 * Keeps three sections standing: when the drill enters one, the oldest goes and a new one is added
 * at the far end. ResetPipeGenerator has to come first, as it lays the three that everything later
 * builds on.
 */
#include "PipeGenerator.h"
#include <engine/core/AnyOf.h>

namespace RadazTrovapark::RiroZArar
{

REGISTER(PipeGenerator)

namespace
{

constexpr size_t MaxLength = 3; // sections that there are at a time
constexpr float PipeLength = 10, FinishLength = 30;

}

void PipeGenerator::ResetPipeGenerator()
{
	for (const auto& pipe : m_ListOfGeneratedPipes) Destroy(&pipe->Owner());
	m_ListOfGeneratedPipes.clear();
	m_LastSpawnPoint = 0;
	m_SpawnFinish = m_IsPlaying = false;
	// The first two entries lay nothing. Only in the third section does the first one go, so the
	// one just left still stands behind the drill.
	m_IgnorePipes = MaxLength - 1;
	for (size_t i = 0; i < MaxLength; ++i) GenerateBlock();
}

void PipeGenerator::OnPipeEntered()
{
	if (m_IgnorePipes > 0) --m_IgnorePipes;
	else GenerateBlock();
}

void PipeGenerator::GenerateBlock()
{
	if (m_ListOfGeneratedPipes.size() == MaxLength)
	{
		Destroy(&m_ListOfGeneratedPipes.front()->Owner());
		m_ListOfGeneratedPipes.erase(m_ListOfGeneratedPipes.begin());
	}
	// Read and cleared in one go, so that one request gives one finish.
	const bool isFinish = std::exchange(m_SpawnFinish, false);
	const Pipe& prefab = isFinish ? *m_FinishPipe : *AnyOf(m_PipePrefabs);
	Pipe* pipe = Copy(prefab, {0, m_LastSpawnPoint, 0}, &Owner());
	if (!isFinish) pipe->GenerateObstacle(m_IsPlaying ? *AnyOf(m_Obstacles) : *m_Obstacles.front());
	if (!m_IsPlaying) pipe->LetOpenSawIn(); // who holds from the first moment on may be anywhere in it
	else pipe->Follow(*m_ListOfGeneratedPipes.back());
	// Not earlier: Follow needs the section before this one at the back of the list.
	m_ListOfGeneratedPipes.push_back(pipe);
	m_LastSpawnPoint += isFinish ? FinishLength : PipeLength;
}

}
