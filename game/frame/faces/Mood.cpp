#include "Mood.h"
#include <engine/animation/Tween.h>

namespace RadazTrovapark
{

REGISTER(Mood)

// Also those that haven't been seen yet are told of moods, and shall know later how they were drawn.
void Mood::OnWake()
{
	if (m_AsDrawn || m_Lasting || Tweens::Any(this)) return;
	const auto& faces = Owner().Children();
	const auto shown = std::find_if(faces.begin(), faces.end(), [](const SceneObject* face) { return face->IsActive(); });
	m_AsDrawn = m_Lasting = shown == faces.end() ? nullptr : *shown;
}

void Mood::Show(std::string_view mood, float seconds)
{
	SceneObject* face = Owner().Find(mood);
	if (!face) return;
	OnWake();
	if (seconds <= 0 && face == m_Lasting && face->IsActive()) return; // many say so in every frame
	Tweens::Kill(this);
	ShowOnly(face);
	if (seconds > 0) Tween::Delay(this, seconds, [this] { ShowOnly(m_Lasting); });
	else m_Lasting = face;
}

void Mood::Rest()
{
	OnWake();
	Tweens::Kill(this);
	ShowOnly(m_Lasting = m_AsDrawn);
}

void Mood::ShowOnly(SceneObject* face)
{
	for (SceneObject* each : Owner().Children()) each->SetActive(each == face);
}

}
