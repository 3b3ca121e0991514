/*
 * Shows a bomb from its fall to the soot it leaves. BombFalls lights the ring and the fuse sound,
 * OnFrame keeps the ring below the bomb, and a merge event with a bomb sets off the explosion.
 * Blackened balls come by the same event type and get a soot figure instead. PutOutFuse is the one
 * way to end ring and sound, and it may be called when nothing burns.
 */
#include "BombShow.h"
#include "SeenTable.h"
#include <Radaz.Audio/AudioManager.h>
#include <engine/animation/Tween.h>
#include <game/frame/haptics/HapticFeedbackGenerator.h>

namespace RadazTrovapark::VodevIdav
{

REGISTER(BombShow)

using GameEvents::GameEventDispatcher;
using Radaz::Audio::AudioManager;

namespace
{

constexpr const char* FuseTag = "VODEV_IDAV_FUSE";
constexpr float OverCloth = 0.02f;
constexpr float SootTime = 3, SootFadeTime = 1.2f;

}

void BombShow::OnWake()
{
	m_Game->BombFalls.Add(this, &BombShow::OnBombFalls);
	GameEventDispatcher::AddEventHandler<MergeBallEvent>({this, &BombShow::HandleEvent});
}

// The looping sound isn't tied to this object and would outlast it.
void BombShow::OnDestroy() { PutOutFuse(); }

void BombShow::Reset()
{
	PutOutFuse();
	m_Boom->Owner().SetActive(false);
	Tweens::Kill(m_SootMark);
	m_SootMark->SetActive(false);
	for (const auto& sooty : m_Sooties) sooty->Leave();
}

void BombShow::OnBombFalls(VodevIdavBall& bomb)
{
	// There is one ring and one fuse sound, so a new bomb takes them over from the last.
	m_Bomb = &bomb;
	m_Ring->SetActive(true);
	// Places the ring at once, or it might be seen where the last bomb was.
	OnFrame();
	AudioManager::Instance().PlaySFX("vodevidav/bomb");
	AudioManager::Instance().PlayLoopingSFX(FuseTag, m_FuseSound, 1);
}

void BombShow::PutOutFuse()
{
	m_Bomb = nullptr;
	if (m_Ring) m_Ring->SetActive(false);
	// When all is being torn down, the audio manager may be gone before this object.
	if (!AudioManager::IsInstanceNull()) AudioManager::Instance().StopLoopingSFX(FuseTag, false);
}

void BombShow::OnFrame() // the ring blinks once, twice, three times a second
{
	if (!m_Bomb) return;
	if (m_Bomb->FuseTime() <= 0) return PutOutFuse(); // another bomb has swallowed it
	const glm::vec3 place = m_Bomb->Owner().Position();
	PutAt(*m_Ring, {place.x, OverCloth, place.z});
	const float left = m_Bomb->FuseTime(), timesASecond = left > 2 ? 1 : left > 1 ? 2 : 3;
	// With 1.2 seconds left, 1.2 * 2 = 2.4 leaves 0.4, so it is lit; with 1.4 left, 2.8 leaves
	// 0.8, so it is dim.
	const bool isLit = std::fmod(left * timesASecond, 1.f) < 0.5f;
	m_RingLit->SetActive(isLit);
	m_RingDim->SetActive(!isLit);
}

void BombShow::HandleEvent(const MergeBallEvent& event)
{
	// The soot figures take turns, so when all have been used the one shown longest ago comes
	// again.
	if (event.Key == OnBallBlackenedKey)
		m_Sooties[m_NextSooty++ % m_Sooties.size()]->Show(event.Location, event.Ball->Owner().LocalScale().x, event.Ball->BallColor());
	else if (event.IsBomb) GoOff(event.Location);
}

void BombShow::GoOff(glm::vec3 place)
{
	PutOutFuse();
	m_Boom->Owner().SetActive(true);
	PutAt(m_Boom->Owner(), place);
	m_Boom->Play();
	m_SootMark->SetActive(true);
	PutAt(*m_SootMark, {place.x, OverCloth, place.z});
	auto* soot = &m_SootMark->Need<Radaz::Sprites::RadazSprite>();
	soot->SetAlpha(1);
	// A fade from an earlier bomb would make the fresh mark vanish too soon; the new one waits 3
	// seconds and then fades in 1.2.
	Tweens::Kill(m_SootMark);
	Tween::To(m_SootMark.Get(), [soot] { return soot->Alpha(); }, [soot](float alpha) { soot->SetAlpha(alpha); }, 0, SootFadeTime).After(SootTime);
	AudioManager::Instance().PlaySFX("vodevidav/boom");
	Vibrate(Impact::HEAVY);
}

}
