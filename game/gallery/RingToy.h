#pragma once
#include "Chatter.h"
#include "HoppingHost.h"
#include "RingPile.h"
#include <engine/core/Claims.h>
#include <engine/drawing/Camera.h>
#include <game/frame/stage/Audience.h>
#include <game/frame/stage/BackgroundTune.h>
#include <game/host/Glance.h>

namespace RadazTrovapark::Gallery
{

// A toy: tap a ring of the pile and the host hops onto it, or kicks it out if others lie on it. Hops in quick succession
// climb the scale and burst bigger. Each ring that he has touched lights up; when all burn there is a party. When little is
// left of the pile, it builds itself again in another shape. Tap the host, and he chatters.
class RingToy : public Component
{
protected:
	void OnStart() override;
	void OnFrame() override;

private:
	void OnTap(glm::vec2 place);
	void GoTo(MusicalRing& ring, float side);
	void SlideOff();
	void WatchPile();
	void Idle();                     // he invites to go on

	Routine Hop();                   // to what was tapped last, until nothing new is
	Routine Kick(Ref<MusicalRing> ring);
	Routine Fly(Ref<MusicalRing> ring, float side, float above);
	void Land(MusicalRing& ring, float side);
	bool IsInCombo() const;
	void Count(MusicalRing& ring);   // counts the combo
	Routine Party();
	Routine RebuildFallen();
	Routine Rebuild();

	void SetMood(std::string_view mood, float seconds);
	void Say(AudioClip* line) { LetSpeak(m_Chatter->Say(line)); }
	void Chat() { LetSpeak(m_Chatter->SayNext()); }
	void LetSpeak(float seconds);    // the tune steps back
	void Play(const Ref<AudioClip>& sound) { m_Sounds->PlayOneShot(sound); }
	void Burst(SceneObject& particles, int count); // where the host is

	Ref<Camera> m_Camera;
	Ref<RingPile> m_Pile;
	Ref<HoppingHost> m_Host;
	Ref<BackgroundTune> m_Tune;
	Ref<Audience> m_Audience;
	Ref<SceneObject> m_Splash, m_Stars, m_Confetti;
	Ref<AudioSource> m_Sounds;
	Ref<AudioClip> m_HopSound, m_KickSound, m_ComboSound, m_AllLitSound, m_CheerSound, m_BuildSound, m_ToppledSound;
	Ref<AudioClip> m_Oops, m_Wow;    // what he says

	Ref<Animator> m_Moods;
	Ref<Chatter> m_Chatter;
	Ref<Host::Glance> m_Glance;
	Claim m_Gravity;
	Ref<MusicalRing> m_Wanted;
	float m_WantedSide = 0;          // how far from the ring's middle
	bool m_IsBusy = false;           // flies or builds
	bool m_WasToppled = false;
	int m_Combo = 0;
	double m_LastTouch = 0;
	float m_MoodFor = 0, m_ToppledFor = 0, m_IdleFor = 0; // seconds
	int m_Invitations = 0;

	FIELDS(m_Camera, m_Pile, m_Host, m_Tune, m_Audience, m_Splash, m_Stars, m_Confetti, m_Sounds, m_HopSound, m_KickSound, m_ComboSound,
		m_AllLitSound, m_CheerSound, m_BuildSound, m_ToppledSound, m_Oops, m_Wow)
};

}
