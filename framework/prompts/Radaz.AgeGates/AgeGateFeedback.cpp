/*
 * Turns the events of a gate into colours, movement and sound. It listens to the gate from OnWake
 * on and never changes its answer. InputChanged brings the number of letters typed, which drives
 * the candles, the width of the field and the host; Answered brings the verdict on one answer.
 * m_Letters keeps the last count between calls.
 */
#include "AgeGateFeedback.h"
#include <Radaz.Audio/AudioManager.h>
#include <engine/animation/Tween.h>

namespace Radaz::AgeGates
{

REGISTER(AgeGateFeedback)

namespace { constexpr float Width = 624, WidthOnCake = 392; }

void AgeGateFeedback::OnWake()
{
	m_Gate->InputChanged.Add(this, &AgeGateFeedback::OnInputChanged);
	m_Gate->Answered.Add(this, &AgeGateFeedback::OnAnswered);
}

void AgeGateFeedback::OnInputChanged(int letters)
{
	// Has to be worked out before m_Letters is overwritten: the host hides at the step from 0 to
	// 1, not at later letters.
	const bool isFirst = letters == 1 && m_Letters == 0;
	m_Letters = letters;
	if (letters == 0) ShowLooks("awake");
	if (m_Caret) m_Caret->SetActive(true);
	WidenField(m_Cake && m_Cake->IsActive() ? WidthOnCake : Width);
	ShowRing(0x00DFFC);
	for (size_t i = 0; i < m_Flames.size(); ++i)
	{
		SceneObject& flame = *m_Flames[i];
		if (int(i) == letters - 1)
		{
			// A flame may still be waiting to vanish after the input was cleared; that tween would
			// put out the new one.
			Tweens::Kill(&flame);
			flame.SetActive(true);
			// The wait grows by 0.06 s for each flame, so the third starts after 0.12 s.
			Tween::Appear(&flame, 1, 0.15f);
		}
		else if (letters == 0 && flame.IsActive()) Tween::Vanish(&flame, 0.12f).After(float(i) * 0.06f); // blown out, one by one
	}
	if (isFirst && m_Host->Owner().IsActiveInHierarchy()) m_Host->SetTrigger("HostHides");
}

void AgeGateFeedback::OnAnswered(AgeGateChallengeResponse response)
{
	const bool isRight = response == AgeGateChallengeResponse::Success, isOver = response == AgeGateChallengeResponse::Fail;
	ShowLooks(isRight ? "happy" : "sorry");
	if (m_Caret) m_Caret->SetActive(false); // a verdict stands in the field
	WidenField(Width);
	ShowRing(isRight ? 0x00FFAE : isOver ? 0xA594DF : 0xFD6741);
	if (!Audio::AudioManager::IsInstanceNull()) Audio::AudioManager::Instance().PlayUISFX(isRight ? "show/accept" : "show/refuse");
	// What shakes is the list if it can be seen, else the field, else the parent of the plate.
	SceneObject* answer = m_List && m_List->IsActiveInHierarchy() ? m_List.Get() : m_Field ? &m_Field->Owner() : m_Plate->Owner().Parent();
	if (response == AgeGateChallengeResponse::Retry) Tween::PunchMove(answer, {10, 0, 0}, 0.4f);
	if (m_Host->Owner().IsActiveInHierarchy()) m_Host->SetTrigger(isRight ? "HostRocks" : "HostWaves");
}

void AgeGateFeedback::WidenField(float width) const
{
	if (m_Field) m_Field->SetPreferred(0, width);
}

void AgeGateFeedback::ShowRing(int color) const
{
	if (m_Ring) m_Ring->SetColor(Color::FromHex(color));
	if (m_Plate) m_Plate->SetColor(Color::FromHex(color));
}

void AgeGateFeedback::ShowLooks(std::string_view look) const
{
	for (const auto& face : m_Looks)
		for (SceneObject* each : face->Children()) each->SetActive(each->Name() == look);
}

}
