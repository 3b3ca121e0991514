/*
 * Moves a stage to the beat of the music: guests, a wall of light bars with caps, speakers and a
 * host. OnWake stores the resting places and sizes and builds the wall; Begin has to set the beat
 * before frames run on it. OnFrame then advances m_Phase, counted in beats, pulls it towards the
 * tune and moves all the parts by it. Celebrate, Cheer, Gasp and ThrowCaps change shared state
 * such as m_Joy or the columns' heights, which the following frames play out.
 */
#include "Concert.h"
#include <Radaz.Audio/AudioManager.h>
#include <engine/animation/Tween.h>
#include <engine/core/Numbers.h>
#include <engine/core/Time.h>

namespace RadazTrovapark::VeruVuv
{

REGISTER(Concert)

using Radaz::Audio::AudioManager;
using Radaz::Sprites::RadazSprite;

namespace
{

constexpr float UsualBeat = 0.5f; // seconds, in the tunes
constexpr float Catching = 0.2f;

constexpr float Hop = 0.02f, JoyfulHop = 0.05f;  // of a row's distance to the horizon
constexpr float RowDelay = 0.15f;                // beats, from one row to the one behind it
constexpr float JoySeconds = 1.5f;
constexpr float Sliding = 0.045f, MostSlide = 3;

// Every band is shown once only as long as MusicBands::Count is not a multiple of 7.
constexpr size_t Shuffle = 7; // columns side by side don't show bands side by side, which are much alike
constexpr float ColumnWidth = 48, BarHeight = 22;
constexpr float Hidden = 0.001f; // of its size: switching objects on and off takes more time
constexpr float Falling = 20; // bars a second
constexpr float CapHeight = 130, CapTurn = 70, CapTime = 1.2f;
const Color Low = Color::FromHex(0xFF8DF0), High = Color::FromHex(0x7C4BE0);

constexpr float LookAside = 7, LookUp = 7; // of pupils
constexpr float HopHeight = 4;

constexpr const char* Singing = "crowd-sing";
constexpr const char* Startled = "crowd-ooh";
constexpr float GaspSeconds = 1.5f;

constexpr float Punch = 0.14f;
constexpr float HostHop = 14;

float Part(float value) { return value - std::floor(value); }

}

// The frames set positions and sizes outright, so the values at rest are kept here. Mouths are
// recognised by the sprite they show at this moment.
void Concert::OnWake()
{
	for (const SceneObject* row : m_Guests->Children()) m_Heights.push_back(row->LocalPosition().y);
	for (const auto& speaker : m_Speakers) m_Sizes.push_back(speaker->LocalScale().x);
	for (auto* sprite : m_Guests->GetAllBelow<RadazSprite>())
	{
		if (sprite->CurrentSprite() == Singing) m_Mouths.emplace_back(sprite);
		if (sprite->CurrentSprite() == "crowd-pupils") m_Pupils.push_back({&sprite->Owner(), sprite->Owner().LocalPosition()});
	}
	m_HostHeight = m_Host->Owner().LocalPosition().y;
	BuildWall();
}

void Concert::BuildWall()
{
	for (int i = 0; i < MusicBands::Count; ++i)
	{
		Column& column = m_Columns.emplace_back();
		// Centres the columns around 0: four of them would stand at -72, -24, 24 and 72.
		const float x = ColumnWidth * (float(i) - float(MusicBands::Count - 1) / 2);
		for (size_t bar = 0; bar < Bars; ++bar)
		{
			SceneObject* copy = Copy(*m_Bar, m_Wall);
			copy->SetLocalPosition({x, BarHeight * float(bar), 0});
			copy->Need<RadazSprite>().SetColor(Color::From(glm::mix(Low.Vector(), High.Vector(), float(bar) / float(Bars))).WithAlpha(0.62f));
			column.bars[bar] = copy;
		}
		column.cap = Copy(*m_Cap, m_Wall);
		column.cap->SetLocalPosition({x, 0, 0});
	}
	m_Bar->SetActive(false);
	m_Cap->SetActive(false);
}

void Concert::Begin()
{
	SetBeat(UsualBeat);
	m_LampColor = 0;
	ShowLamps();
	m_AreCapsLoose = false;
	for (const Column& column : m_Columns)
	{
		// Stops a throw that is still running; from the next frame on MoveWall sets the caps on
		// their columns again.
		Tweens::Kill(column.cap);
		column.cap->SetLocalAngles({0, 0, 0});
	}
}

void Concert::SetBeat(float seconds)
{
	m_SecondsPerBeat = seconds;
	// A shorter beat speeds the dance up: 0.4 s gives a speed of 1.25.
	m_Host->SetFloat(Animator::Speed, UsualBeat / seconds);
}

void Concert::ShowLamps() { for (const auto& lamp : m_Lamps) lamp->OwnMaterial()->SetColor(m_LampColors[m_LampColor % m_LampColors.size()]); }

void Concert::Celebrate()
{
	Cheer(1);
	++m_LampColor;
	ShowLamps();
	// Lights all the bars; MoveWall then lets them sink by itself.
	for (Column& column : m_Columns) column.height = Bars;
}

void Concert::ThrowCaps()
{
	m_AreCapsLoose = true;
	for (size_t i = 0; i < m_Columns.size(); ++i)
	{
		SceneObject* cap = m_Columns[i].cap;
		// The fractional parts of 0.618 scatter the sizes between 0.4 and 1 without a random draw.
		// Cap 1 gets about 0.77, rises by 100 and takes 1.09 s, two fifths of it upwards.
		const float size = 0.4f + 0.6f * Part(float(i) * 0.618f), seconds = CapTime * (0.6f + 0.4f * size);
		Sequence(cap)
			.Append(Tween::MoveLocal(cap, Axis::Y, cap->LocalPosition().y + CapHeight * size, seconds * 0.4f).Ease(Ease::OutQuad))
			.Append(Tween::MoveLocal(cap, Axis::Y, 0, seconds * 0.6f).Ease(Ease::OutBounce));
		Tween::Turn(cap, i % 2 ? CapTurn * size : -CapTurn * size, seconds).Ease(Ease::OutSine);
	}
}

// The present joy is the lower bound, so a weaker cheer never dampens a stronger one: at 0.6,
// Cheer(0.3) changes nothing.
void Concert::Cheer(float strength) { m_Joy = std::clamp(strength, m_Joy, 1.f); }

void Concert::Gasp()
{
	// Drops the delay of an earlier gasp, which would otherwise end this one too soon.
	Tweens::Kill(this);
	SetMouths(Startled);
	m_IsGasping = true;
	m_Host->SetTrigger("Surprised");
	Tween::Delay(this, GaspSeconds, {this, [this]
	{
		SetMouths(Singing);
		m_IsGasping = false;
		m_Host->SetTrigger("Dance");
	}});
}

void Concert::SetMouths(const char* sprite) { for (const auto& mouth : m_Mouths) mouth->SwitchSprite(sprite); }

void Concert::OnFrame()
{
	const AudioSource& music = AudioManager::Instance().PlayingMusicAudioSource();
	m_Phase += Time::Frame() / m_SecondsPerBeat;
	if (music.IsPlaying())
	{
		const float ahead = music.Position() / UsualBeat - m_Phase;
		// Only the distance to the nearest whole beat is corrected, by a fifth each frame: 3.3
		// beats ahead moves the phase by 0.06. The tune's position is divided by its usual beat,
		// whatever m_SecondsPerBeat is.
		m_Phase += (ahead - std::round(ahead)) * Catching; // a sound card tells its time in jumps
	}
	m_Joy = std::max(m_Joy - Time::Frame() / JoySeconds, 0.f);
	MoveGuests();
	MoveWall(music);
	MoveSpeakers();
	MoveHost();
}

void Concert::Watch(glm::vec3 ball, float cameraX)
{
	m_Slide = std::clamp(cameraX, -MostSlide, MostSlide);
	// The pupils reach their limit when the ball is one unit beside the camera or 4 high; at
	// height 2 they look up by 3.5.
	const glm::vec3 look(std::clamp(ball.x - cameraX, -1.f, 1.f) * LookAside, std::clamp(ball.y / HopHeight, -1.f, 1.f) * LookUp, 0);
	for (const auto& [pupils, ahead] : m_Pupils) pupils->SetLocalPosition(ahead + look);
}

// 1 on the beat, a quarter halfway to the next, then close to 0 until it leaps up again.
float Concert::Thump() const
{
	const float rest = 1 - Part(m_Phase);
	return rest * rest;
}

void Concert::MoveGuests()
{
	const auto& rows = m_Guests->Children();
	for (size_t i = 0; i < rows.size(); ++i)
	{
		// Zero on a row's beat and greatest halfway between two. The last child lags by 0.15
		// beats, each one before it by 0.15 more, so the hop runs through the crowd as a wave.
		const float hop = std::abs(std::sin(glm::pi<float>() * (m_Phase - RowDelay * float(rows.size() - i))));
		rows[i]->SetLocalPosition({m_Slide * m_Heights[i] * Sliding, m_Heights[i] * (1 - hop * glm::mix(Hop, JoyfulHop, m_Joy)), 0});
	}
}

// The lights leap up and sink more slowly.
void Concert::MoveWall(const AudioSource& music)
{
	const auto& levels = m_Bands.Listen(music);
	const bool isMuted = AudioManager::Instance().IsMusicMuted();
	for (size_t i = 0; i < m_Columns.size(); ++i)
	{
		Column& column = m_Columns[i];
		// Muted music gives no levels to show, so each column gets a made-up one that changes with
		// every beat and dies down within it.
		const float level = isMuted ? Part(float(i) * 0.618f + std::floor(m_Phase) * 0.37f) * Thump() : levels[i * Shuffle % MusicBands::Count];
		column.height = std::max(level * float(Bars - 1), column.height - Falling * Time::Frame());
		if (!m_AreCapsLoose) column.cap->SetLocalPosition({column.cap->LocalPosition().x, BarHeight * (column.height + 1), 0});
		// One bar stays lit even at height 0, and Bars is the limit after Celebrate. The loops
		// below touch only the bars that change.
		const size_t lit = std::min(size_t(column.height) + 1, Bars);
		for (; column.lit < lit; ++column.lit) column.bars[column.lit]->SetLocalScale(1);
		for (; column.lit > lit; --column.lit) column.bars[column.lit - 1]->SetLocalScale(Hidden);
	}
}

void Concert::MoveSpeakers() { for (size_t i = 0; i < m_Speakers.size(); ++i) m_Speakers[i]->SetLocalScale(m_Sizes[i] * (1 + Punch * Thump())); }

void Concert::MoveHost()
{
	m_Host->Owner().SetLocalPosition({0, m_HostHeight + HostHop * std::abs(std::sin(glm::pi<float>() * m_Phase)), 0});
	// Renews the dance every four beats. The exchange stands first, so a change during a gasp is
	// used up and doesn't trigger late.
	if (std::exchange(m_Dance, std::floor(m_Phase / 4)) != std::floor(m_Phase / 4) && !m_IsGasping) m_Host->SetTrigger("Dance");
}

}
