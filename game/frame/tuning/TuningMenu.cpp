#include "TuningMenu.h"
#include <Radaz.Saving/SaveManager.h>
#include <engine/core/App.h>
#include <engine/core/Resources.h>
#include <engine/core/Time.h>
#include <engine/device/Touches.h>
#include <fmt/format.h>

namespace RadazTrovapark
{

REGISTER(TuningMenu)

using Radaz::Saving::SaveManager;
using Radaz::UI::Components::UIButton;
using Radaz::UI::Components::UISlider;

namespace { constexpr float RowHeight = 92; }

void TuningMenu::Offer(std::string name, std::string saveKey, float& value, float least, float most)
{
	m_Values.push_back({std::move(name), std::move(saveKey), &value, least, most, value, {}, {}});
}

void TuningMenu::LoadSavedValues()
{
	if (!App::IsDebugBuild()) return;
	for (const Value& value : m_Values) *value.place = SaveManager::Instance().Load(value.saveKey, value.usual);
}

void TuningMenu::OnFrame()
{
	if (App::IsDebugBuild() && Keys::WasPressed(Key::Tab)) OpenMenu();
	if (m_Panel && m_Panel->IsActive()) UpdateUI(false);
}

void TuningMenu::OpenMenu()
{
	if (!m_Panel) Build();
	if (m_Panel->IsActive()) return ApplyValues();
	m_ScaleBefore = Time::Scale();
	Time::SetScale(0);
	m_Panel->SetActive(true);
	UpdateUI(true);
}

void TuningMenu::Build()
{
	m_Panel = Copy(*Resources::Load<SceneObject>("Prefabs/frame/TuningMenu"), &Owner());
	m_Panel->SetActive(false);
	m_Panel->Find("Play")->Need<UIButton>().ButtonFiredResponse.Add(this, &TuningMenu::ApplyValues);
	m_Panel->Find("Reset")->Need<UIButton>().ButtonFiredResponse.Add(this, &TuningMenu::Reset);
	const SceneObject& first = *m_Panel->Find("Row");
	for (size_t i = 0; i < m_Values.size(); ++i)
	{
		SceneObject* row = Copy(first, m_Panel);
		row->Move({0, RowHeight * (float(m_Values.size()) / 2 - float(i)), 0});
		row->SetActive(true);
		m_Values[i].text = row->GetBelow<TextMesh>(true);
		m_Values[i].slider = row->GetBelow<UISlider>(true);
		m_Values[i].slider->MinValue = m_Values[i].least;
		m_Values[i].slider->MaxValue = m_Values[i].most;
	}
}

void TuningMenu::UpdateUI(bool movesSliders)
{
	for (const Value& value : m_Values)
	{
		if (movesSliders) value.slider->SetCurrentValue(*value.place);
		else *value.place = value.slider->CurrentValue();
		value.text->text = fmt::format("{} {:.2f}", value.name, *value.place);
	}
}

void TuningMenu::ApplyValues()
{
	for (const Value& value : m_Values) if (!value.saveKey.empty()) SaveManager::Instance().Save(value.saveKey, *value.place);
	m_Panel->SetActive(false);
	Time::SetScale(m_ScaleBefore);
	OnApplied();
}

void TuningMenu::Reset()
{
	for (const Value& value : m_Values) *value.place = value.usual;
	UpdateUI(true);
}

void TuningMenu::OnDestroy()
{
	if (m_Panel && m_Panel->IsActive()) Time::SetScale(m_ScaleBefore);
}

}
