/*
 * Turns merge events into sound and pictures. A merge plays a note by size, a melting drawing and
 * rays, while the ball's own look is told to melt for as long as the drawing slides; a burst has
 * confetti, a wave and a vibration.
 */
#include "MergeShow.h"
#include "SeenTable.h"
#include <Radaz.Audio/AudioManager.h>
#include <engine/animation/ClipPlayer.h>
#include <game/frame/haptics/HapticFeedbackGenerator.h>

namespace RadazTrovapark::VodevIdav
{

REGISTER(MergeShow)

using GameEvents::GameEventDispatcher;
using Radaz::Audio::AudioManager;

namespace { constexpr float RaysBehind = 1.5f; } // the balls

void MergeShow::OnWake() { GameEventDispatcher::AddEventHandler<MergeBallEvent>({this, &MergeShow::HandleEvent}); }

void MergeShow::HandleEvent(const MergeBallEvent& event)
{
	if (event.Key == ON_BALL_MERGE_EVENT_KEY) OnMerged(event);
	else if (event.IsExploding) OnBurst(event.Location);
}

void MergeShow::OnMerged(const MergeBallEvent& event)
{
	static constexpr const char* Sounds[] = {"vodevidav/merge_1", "vodevidav/merge_2", "vodevidav/merge_3", "vodevidav/merge_4"}; // the larger, the deeper
	// A merged ball has size 2 to 5, so the index runs from 0 to 3: size 3 plays merge_2. A larger
	// MAX_BALL_SIZE needs more sounds.
	AudioManager::Instance().PlaySFX(Sounds[event.Ball->Size() - 2]);
	if (event.Ball->IsPuffed()) AudioManager::Instance().PlaySFX("vodevidav/puff");
	// Taken in turn, so merges close together can overlap.
	m_Meltings[m_NextMelting++ % m_Meltings.size()]->Play(*event.Ball, event.From);
	event.Ball->Look().Melt(Melting::Duration);
	m_Rays->At(event.Location + FacingCamera() * glm::vec3(0, 0, RaysBehind));
}

void MergeShow::OnBurst(glm::vec3 place)
{
	AudioManager::Instance().PlaySFX("vodevidav/burst");
	m_Confetti->At(place);
	m_Wave->SetActive(true);
	PutAt(*m_Wave, place);
	m_Wave->Need<ClipPlayer>().Play();
	Vibrate(Outcome::SUCCESS);
}

}
