#include "Concert.h"
#include <engine/animation/Tween.h>
#include <engine/core/Numbers.h>
#include <engine/core/Time.h>

namespace RadazTrovapark::VeruVuv
{

REGISTER(Concert)

using Radaz::Sprites::RadazSprite;

namespace
{

constexpr float Hop = 0.02f, JoyfulHop = 0.05f;  // of a row's distance to the horizon
constexpr float RowDelay = 0.15f;                // beats, from one row to the one behind it
constexpr float JoySeconds = 1.5f;

constexpr int Columns = 16, Bars = 11;
constexpr float ColumnWidth = 48, BarHeight = 22;
constexpr float Falling = 9; // bars a second
const Color Low = Color::FromHex(0xFF8DF0), High = Color::FromHex(0x7C4BE0);

constexpr const char* Singing = "crowd-sing";
constexpr const char* Startled = "crowd-ooh";
constexpr float GaspSeconds = 1.5f;

constexpr float Thump = 0.14f;

float Part(float value) { return value - std::floor(value); }

}

void Concert::OnWake()
{
	for (const SceneObject* row : m_Guests->Children()) m_Heights.push_back(row->LocalPosition().y);
	for (const auto& speaker : m_Speakers) m_Sizes.push_back(speaker->LocalScale().x);
	for (auto* sprite : m_Guests->GetAllBelow<RadazSprite>()) if (sprite->CurrentSprite() == Singing) m_Mouths.emplace_back(sprite);
	BuildWall();
}

void Concert::BuildWall()
{
	for (int i = 0; i < Columns; ++i)
	{
		Column& column = m_Columns.emplace_back();
		const float x = ColumnWidth * (float(i) - float(Columns - 1) / 2);
		for (int bar = 0; bar < Bars; ++bar)
		{
			SceneObject* copy = Copy(*m_Bar, m_Wall);
			copy->SetLocalPosition({x, BarHeight * float(bar), 0});
			copy->Need<RadazSprite>().SetColor(Color::From(glm::mix(Low.Vector(), High.Vector(), float(bar) / float(Bars))).WithAlpha(0.62f));
			column.bars.emplace_back(copy);
		}
		column.cap = Copy(*m_Cap, m_Wall);
		column.cap->SetLocalPosition({x, 0, 0});
	}
	m_Bar->SetActive(false);
	m_Cap->SetActive(false);
}

void Concert::Beat(float seconds)
{
	m_Phase = std::round(m_Phase);
	m_SecondsPerBeat = seconds;
}

void Concert::Cheer(float strength) { m_Joy = std::clamp(strength, m_Joy, 1.f); }

void Concert::Gasp()
{
	Tweens::Kill(this);
	SetMouths(Startled);
	m_Host->SetTrigger("Surprised");
	Tween::Delay(this, GaspSeconds, {this, [this]
	{
		SetMouths(Singing);
		m_Host->SetTrigger("Excited");
	}});
}

void Concert::SetMouths(const char* sprite) { for (const auto& mouth : m_Mouths) mouth->SwitchSprite(sprite); }

void Concert::OnFrame()
{
	m_Phase += Time::Frame() / m_SecondsPerBeat;
	m_Joy = std::max(m_Joy - Time::Frame() / JoySeconds, 0.f);
	MoveGuests();
	MoveWall();
	MoveSpeakers();
}

void Concert::MoveGuests()
{
	const auto& rows = m_Guests->Children();
	for (size_t i = 0; i < rows.size(); ++i)
	{
		const float hop = std::abs(std::sin(glm::pi<float>() * (m_Phase - RowDelay * float(rows.size() - i))));
		rows[i]->SetLocalPosition({0, m_Heights[i] * (1 - hop * glm::mix(Hop, JoyfulHop, m_Joy)), 0});
	}
}

// Each column leaps up on the beat, another one higher each time, and sinks until the next.
void Concert::MoveWall()
{
	for (int i = 0; i < Columns; ++i)
	{
		Column& column = m_Columns[size_t(i)];
		const float leap = Part(std::sin(float(i) * 12.9f + std::floor(m_Phase) * 78.2f) * 43.7f);
		const float top = (float(Bars) - 1) * glm::mix(0.25f + 0.55f * leap, 0.6f + 0.4f * leap, m_Joy) * (1 - 0.5f * Part(m_Phase));
		column.height = std::max(top, column.height - Falling * Time::Frame());
		column.cap->SetLocalPosition({column.cap->LocalPosition().x, BarHeight * (column.height + 1), 0});
		const int shown = int(top) + 1;
		if (std::exchange(column.shown, shown) == shown) continue;
		for (int bar = 0; bar < Bars; ++bar) column.bars[size_t(bar)]->SetActive(bar < shown);
	}
}

void Concert::MoveSpeakers()
{
	const float rest = 1 - Part(m_Phase);
	for (size_t i = 0; i < m_Speakers.size(); ++i) m_Speakers[i]->SetLocalScale(m_Sizes[i] * (1 + Thump * rest * rest));
}

}
