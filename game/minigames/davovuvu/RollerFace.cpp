/*
 * Shows the moods of the ball and swings its paint and hat. Each change of mood goes through Show,
 * which also puts away the moustache and the stars and starts the idle time anew; OnFrame reads
 * that time for blinking, looking about and the moustache. The smile that is still to come hangs
 * on this component, the swings on the paint and the hat, so each can be killed without the
 * others.
 */
#include "RollerFace.h"
#include "OwnSound.h"
#include <engine/animation/Tween.h>
#include <engine/core/Time.h>

namespace RadazTrovapark::DavoVuvu
{

REGISTER(RollerFace)

using Radaz::Audio::AudioManager;

namespace
{

constexpr float BlinkPeriod = 3, BlinkTime = 0.12f;
constexpr float LookTime = 0.9f; // into one direction
constexpr glm::vec2 GazeReach{9, 7};
constexpr float SqueezeTime = 0.16f, BumpTime = 0.8f;
constexpr float PrintTime = 1.8f;
constexpr float Bored = 8; // seconds without a move
constexpr float SwashAngle = 16, HatAngle = 10;
constexpr float SwingTime = 0.08f, SettleTime = 0.35f;
constexpr float NoseHeight = 16, HatHeight = 34;
constexpr float FarthestPrint = 178; // units from the middle: what lies beyond isn't seen on every screen

}

void RollerFace::OnWake()
{
	// These are the rest places from which the gaze and the hat's swings are measured, so they are
	// read before anything moves.
	m_PupilsPlace = m_Pupils->Owner().LocalPosition();
	m_HatsPlace = m_Hat->LocalPosition();
	Smile();
}

void RollerFace::TakeColor(const Color& color)
{
	m_Paint->SetColor(color);
	m_Print->SetActive(false);
	TakeHatBack();
	Smile();
}

void RollerFace::LookRound(std::vector<glm::ivec2> ways) { m_Ways = std::move(ways); }

// ---- on the way ----

void RollerFace::Run(glm::ivec2 way)
{
	// A smile still due from the last Stop or Bump would otherwise break into the run.
	Tweens::Kill(this);
	Show(OpenEyes, "ball-mouth-whee");
	// With one way in the list, OnFrame keeps the gaze on it until LookRound brings others.
	m_Ways = {way};
	TakeHatBack();
	Tweens::Kill(&m_Paint->Owner());
	// The paint lags behind: a run to the right turns it by -16 degrees, Swash then throws it to
	// +16. A run up or down levels it.
	Tween::Turn(&m_Paint->Owner(), float(-way.x) * SwashAngle, SwingTime);
	SwingHat({-22 * way.x, way.y > 0 ? -8 : 6}, float(16 * way.x));
}

void RollerFace::Stop(glm::ivec2 way)
{
	Show("ball-squeezed", "ball-mouth-whee");
	SmileAfter(SqueezeTime);
	Swash(way);
}

void RollerFace::SmileAfter(float seconds)
{
	// Only the latest smile may be pending, or that of a short squeeze would cut a longer bump
	// short.
	Tweens::Kill(this);
	Tween::Delay(this, seconds, [this] { Smile(); });
}

// What swings in him goes on for a moment.
void RollerFace::Swash(glm::ivec2 way)
{
	SceneObject* paint = &m_Paint->Owner();
	Tweens::Kill(paint);
	Tween::Turn(paint, float(way.x) * SwashAngle, SwingTime);
	Tween::Turn(paint, 0, SettleTime).After(SwingTime).Ease(Ease::OutBack);
	// SwingHat kills the hat's tweens, so it has to come before the two that settle it. Those wait
	// for SwingTime and don't overlap with the swing.
	SwingHat({26 * way.x, 28}, float(-28 * way.x));
	Tween::MoveLocal(m_Hat, m_HatsPlace, SettleTime).After(SwingTime).Ease(Ease::OutBounce);
	Tween::Turn(m_Hat, HatAngle, SettleTime).After(SwingTime).Ease(Ease::OutBack);
}

void RollerFace::SwingHat(glm::vec2 shift, float angle)
{
	Tweens::Kill(m_Hat);
	Tween::MoveLocal(m_Hat, m_HatsPlace + glm::vec3(shift, 0), SwingTime);
	Tween::Turn(m_Hat, HatAngle + angle, SwingTime);
}

// ---- a wall right in front of him ----

void RollerFace::Bump(glm::ivec2 way, glm::vec3 wall)
{
	Show("ball-squeezed", "ball-mouth-oops");
	SmileAfter(BumpTime);
	// Has to follow Show, which hides the stars.
	m_Stars->SetActive(true);
	AudioManager::Instance().PlaySFX(m_BumpSfx);
	PrintAt(wall + glm::vec3(0, way.y > 0 ? HatHeight : 0, 0));
	Swash(way);
	// The hat leaves his head only if the pond took it; over a dry floor he keeps it. Its being
	// inactive is how TakeHatBack knows later that the pond has it.
	if (m_Hat->IsActive() && m_Pond->CatchHat(*m_Hat)) m_Hat->SetActive(false);
}

void RollerFace::PrintAt(glm::vec3 wall)
{
	Tweens::Kill(m_Print);
	m_Print->SetActive(true);
	// A wall at x = 200 gets its print at 178 and no nose height; one at 100 keeps its x, and the
	// print goes 16 higher.
	const float x = std::clamp(wall.x, -FarthestPrint, FarthestPrint);
	m_Print->SetPosition({x, wall.y + (x == wall.x ? NoseHeight : 0), m_Print->Position().z}); // or it would cover his face
	const glm::vec3 size(0.5f, 0.5f, 1);
	m_Print->SetLocalScale(size * 0.3f);
	AudioManager::Instance().PlaySFX(m_PrintSfx);
	Tween::Scale(m_Print, size, 0.15f).Ease(Ease::OutBack);
	Tween::Vanish(m_Print, 0.2f).After(PrintTime);
}

void RollerFace::TakeHatBack()
{
	if (m_Hat->IsActive()) return;
	m_Pond->DropHat();
	m_Hat->SetActive(true);
}

// ---- his face ----

void RollerFace::Show(const char* eyes, const char* mouth)
{
	ShowEyes(eyes);
	m_Mouth->SwitchSprite(mouth);
	m_Moustache->Owner().SetActive(false);
	m_Stars->SetActive(false);
	m_IdleTime = 0;
}

void RollerFace::ShowEyes(const char* eyes)
{
	m_Eyes->SwitchSprite(eyes);
	// The pointers are compared, not the letters, so open eyes have to be asked for with OpenEyes
	// itself.
	m_Pupils->Owner().SetActive(eyes == OpenEyes);
}

void RollerFace::LookTo(glm::ivec2 way) { m_Pupils->Owner().SetLocalPosition(m_PupilsPlace + glm::vec3(glm::vec2(way) * GazeReach, 0)); }

void RollerFace::OnFrame()
{
	const float before = std::exchange(m_IdleTime, m_IdleTime + Time::Frame());
	const auto isBlinking = [](float time) { return std::fmod(time, BlinkPeriod) > BlinkPeriod - BlinkTime; };
	// Sprites are switched only at the edges of a blink, the first from 2.88 to 3 seconds.
	// BumpTime is shorter than that, so squeezed eyes have given way to the smile by then.
	if (isBlinking(before) != isBlinking(m_IdleTime)) ShowEyes(isBlinking(m_IdleTime) ? "ball-blink" : OpenEyes);
	// Each way gets 0.9 seconds in turn: with two ways, 2 seconds give 2 % 2 = 0, the first again.
	if (!m_Ways.empty()) LookTo(m_Ways[size_t(m_IdleTime / LookTime) % m_Ways.size()]);
	// Goes on only in the frame that crosses 8 seconds, so the moustache and its sound come once
	// until Show resets the time.
	if (before >= Bored || m_IdleTime < Bored) return;
	m_Moustache->Owner().SetActive(true);
	PlayOwnSound(m_MoustacheSfx);
}

}
