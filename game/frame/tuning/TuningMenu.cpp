/*
 * Lays saved numbers over the documents of a game and lets a panel of sliders change them while
 * time stands still. Offer takes a document in and reads its numbers at once; the panel is built
 * when it is first opened, and its rows serve every page. Moved sliders set the numbers frame by
 * frame, but the game is told only by ApplyValues, which also saves, and by OnDocumentUpdated. A
 * row has no number of its own: m_First plus its index finds it in m_Numbers.
 */
#include "TuningMenu.h"
#include <Radaz.Configurations/DynamicConfiguration.h>
#include <Radaz.Flow/FlowManager.h>
#include <Radaz.Saving/SaveManager.h>
#include <engine/core/App.h>
#include <engine/core/Resources.h>
#include <engine/core/Time.h>
#include <engine/device/Touches.h>
#include <fmt/format.h>
#include <game/frame/TrovaparkView.h>

namespace RadazTrovapark
{

REGISTER(TuningMenu)

using Radaz::Configurations::DynamicConfiguration;
using Radaz::Saving::SaveManager;
using Radaz::UI::Components::UIButton;
using Radaz::UI::Components::UISlider;

namespace
{

constexpr size_t RowsOnPage = 9;
constexpr float RowHeight = 92;
constexpr float MostTimesUsual = 3; // the end of a slider

}

void TuningMenu::Offer(DynamicConfiguration& document, std::map<std::string, std::string> saveKeys)
{
	// Without a document in the list the Tab key does nothing either.
	if (!App::IsDebugBuild()) return;
	m_Documents.push_back(&document);
	// Names are looked up by path alone, whichever document it is in. A path that is already known
	// keeps its first name.
	m_SaveKeys.merge(saveKeys);
	document.Updated.Add(this, &TuningMenu::OnDocumentUpdated);
	// Must come before the numbers are read, or a tuned value would be taken for the usual one.
	document.TakeBackChanges(); // of an earlier round's menu
	OnDocumentUpdated(document);
}

// Also when it has been edited while the app runs: what was saved goes on top.
void TuningMenu::OnDocumentUpdated(DynamicConfiguration& document)
{
	// While TellGame runs, the fields hold tuned values, which ReadNumbers would take for the
	// usual ones.
	if (m_IsApplying) return;
	ReadNumbers(document);
	bool isChanged = false;
	for (const Number& number : m_Numbers)
	{
		if (number.document != &document) continue;
		number.SetValue(SaveManager::Instance().Load(number.saveKey, number.usual));
		isChanged |= number.Value() != number.usual;
	}
	if (isChanged) TellGame(document);
	if (m_Panel && m_Panel->IsActive()) ShowPage();
}

void TuningMenu::ReadNumbers(DynamicConfiguration& document)
{
	// A document can be read more than once, so its old numbers go first; the new ones come after
	// those of the other documents.
	std::erase_if(m_Numbers, [&](const Number& number) { return number.document == &document; });
	for (auto& number : document.Numbers())
	{
		const auto key = m_SaveKeys.find(number.path);
		// The number "Speed" of a document with the key "RIDER" is saved as "RIDER.Speed", unless
		// it has a name of its own.
		const std::string saveKey = key != m_SaveKeys.end() ? key->second : document.Key() + "." + number.path;
		m_Numbers.push_back({number, &document, number.Value(), saveKey});
	}
}

void TuningMenu::TellGame(DynamicConfiguration& document)
{
	m_IsApplying = true;
	document.OnFieldsModified();
	m_IsApplying = false;
}

void TuningMenu::OnFrame()
{
	if (!m_Documents.empty() && Keys::WasPressed(Key::Tab)) OpenMenu();
	if (m_Panel && m_Panel->IsActive()) TakeFromSliders();
}

void TuningMenu::OpenMenu()
{
	if (!m_Panel) Build();
	if (m_Panel->IsActive()) return ApplyValues();
	// Held until ApplyValues ends it, so each way of closing the panel has to go through there.
	m_TimeStandsStill = Time::ClaimScale(0);
	m_Panel->SetActive(true);
	ShowPage();
}

void TuningMenu::Build()
{
	m_Panel = Copy(Resources::Need<SceneObject>("Prefabs/frame/TuningMenu"), &Owner());
	m_Panel->SetActive(false);
	m_Panel->Find("Play")->Need<UIButton>().ButtonFiredResponse.Add(this, &TuningMenu::ApplyValues);
	m_Panel->Find("Reset")->Need<UIButton>().ButtonFiredResponse.Add(this, &TuningMenu::Reset);
	m_Panel->Find("Lose")->Need<UIButton>().ButtonFiredResponse.Add(this, &TuningMenu::EndRound);
	m_Panel->Find("More")->Need<UIButton>().ButtonFiredResponse.Add(this, &TuningMenu::TurnPage);
	m_Panel->Find("More")->SetActive(m_Numbers.size() > RowsOnPage);
	const SceneObject& first = *m_Panel->Find("Row");
	for (size_t i = 0; i < std::min(m_Numbers.size(), RowsOnPage); ++i)
	{
		SceneObject* row = Copy(first, m_Panel);
		// Each row lies 92 units below the one before: the third is moved down by 184.
		row->Move({0, -RowHeight * float(i), 0});
		m_Rows.push_back({row, row->GetBelow<UISlider>(true), row->GetBelow<TextMesh>(true)});
	}
}

void TuningMenu::TurnPage()
{
	m_First += RowsOnPage;
	// With 20 numbers the pages begin at 0, 9 and 18; the next step, 27, is past the end and leads
	// back to 0.
	if (m_First >= m_Numbers.size()) m_First = 0;
	ShowPage();
}

void TuningMenu::ShowPage()
{
	for (size_t i = 0; i < m_Rows.size(); ++i)
	{
		Row& row = m_Rows[i];
		row.object->SetActive(m_First + i < m_Numbers.size());
		if (!row.object->IsActive()) continue;
		const Number& number = m_Numbers[m_First + i];
		// Zero is one end of the slider: a usual value of 4 gives 0 to 12, one of -2 gives -6 to
		// 0. From 0 itself no range follows, so it gets 0 to 1.
		row.slider->MinValue = std::min(0.f, number.usual * MostTimesUsual);
		row.slider->MaxValue = number.usual == 0 ? 1 : std::max(0.f, number.usual * MostTimesUsual);
		row.slider->SetCurrentValue(number.Value());
		// Noted after the slider has been set, so that this doesn't count as a move by hand.
		row.shownRatio = row.slider->Ratio();
		row.text->text = fmt::format("{} {:.4g}", number.path, number.Value());
	}
}

// Only from those that somebody has moved: on its slider a number isn't quite itself.
void TuningMenu::TakeFromSliders()
{
	for (size_t i = 0; i < m_Rows.size() && m_First + i < m_Numbers.size(); ++i)
	{
		Row& row = m_Rows[i];
		// The exchange notes the present ratio and gives back the last one; if they are equal,
		// nobody has moved the slider.
		if (std::exchange(row.shownRatio, row.slider->Ratio()) == row.slider->Ratio()) continue;
		const Number& number = m_Numbers[m_First + i];
		number.SetValue(row.slider->CurrentValue());
		row.text->text = fmt::format("{} {:.4g}", number.path, number.Value());
	}
}

void TuningMenu::ApplyValues()
{
	TakeFromSliders();
	for (const Number& number : m_Numbers)
	{
		// Without an entry the number follows its document again when that is edited.
		if (number.Value() == number.usual) SaveManager::Instance().Remove(number.saveKey);
		else SaveManager::Instance().Save(number.saveKey, number.Value());
	}
	m_Panel->SetActive(false);
	m_TimeStandsStill.End();
	for (const auto& document : m_Documents) TellGame(*document);
}

void TuningMenu::Reset()
{
	// Nothing is saved or told yet: the entries go when ApplyValues runs.
	for (const Number& number : m_Numbers) number.SetValue(number.usual);
	ShowPage();
}

void TuningMenu::EndRound()
{
	// Saves the numbers, closes the panel and gives up its claim on time before the round ends.
	ApplyValues();
	if (auto* game = dynamic_cast<TrovaparkView*>(Radaz::Flow::FlowManager::Instance().CurrentView())) game->GiveUp();
}

}
