/*
 * Drives a pool from a column of buttons. OnWake sets the pool up and starts filling it;
 * afterwards OnFrame draws the buttons and runs whatever was pressed. Objects taken out are kept
 * in m_Got, and the release buttons hand them back from its end, while the pool's two callbacks
 * scatter and reset them.
 */
#include "SceneObjectPoolExercise.h"
#include <engine/core/GlobalRandom.h>
#include <engine/files/NumberText.h>
#include <engine/overlay/Overlay.h>

namespace Radaz::Patterns::Pooling::Tests
{

REGISTER(SceneObjectPoolExercise)

void SceneObjectPoolExercise::OnWake()
{
	m_Pool = Add<SceneObjectPool>();
	// The callbacks, name and template are in place before the filling below starts.
	m_Pool->ActionOnGet().Add(this, &SceneObjectPoolExercise::OnGet);
	m_Pool->ActionOnRelease().Add(this, &SceneObjectPoolExercise::OnRelease);
	m_Pool->SetContainerName(m_PoolName);
	m_Pool->SetTemplate(m_Template);
	TemporalFill();
}

void SceneObjectPoolExercise::OnGet(SceneObject* object)
{
	const auto random = [] { return GlobalRandom::Range(0.f, 1000.f); };
	object->SetLocalPosition({random(), random(), random()});
	// The factor applies to the scale the object already has. OnRelease sets that back to 1, or
	// the factors would multiply with each reuse.
	object->SetLocalScale(object->LocalScale() * GlobalRandom::Range(0.5f, 2.f));
}

void SceneObjectPoolExercise::OnRelease(SceneObject* object)
{
	object->SetLocalPosition(glm::vec3(0));
	object->SetLocalRotation(glm::quat(1, 0, 0, 0));
	object->SetLocalScale(1);
}

void SceneObjectPoolExercise::Get(int count)
{
	for (SceneObject* object : m_Pool->Get(count)) m_Got.push_back(object);
}

void SceneObjectPoolExercise::ReleaseLast()
{
	if (m_Got.empty()) return;
	m_Pool->Release(m_Got.back());
	m_Got.pop_back();
}

// It ends because each call shortens m_Got by one.
void SceneObjectPoolExercise::ReleaseAll() { while (!m_Got.empty()) ReleaseLast(); }

void SceneObjectPoolExercise::OnFrame()
{
	const std::pair<const char*, std::function<void()>> buttons[] = {
		{"Clear", [this] { Clear(); }}, {"Fill 5", [this] { Fill5(); }}, {"Get 1", [this] { Get(1); }}, {"Get 5", [this] { Get(5); }},
		{"Release last", [this] { ReleaseLast(); }}, {"Release all", [this] { ReleaseAll(); }}, {"Fill slowly", [this] { TemporalFill(); }}};
	float top = 0;
	for (const auto& [name, press] : buttons)
	{
		if (Overlay::Button({0, top}, {150, 44}, name, 20)) press();
		top += 48;
	}
	// Read after the buttons, so a press shows in the same frame. Seven buttons of 48 put the
	// label at 336.
	const std::string counts = FormatText("{0} made, {1} in use", m_Pool->CountAll(), m_Pool->CountActive());
	Overlay::Label({8, top}, {300, 30}, counts, {.fontSize = 20});
}

}
