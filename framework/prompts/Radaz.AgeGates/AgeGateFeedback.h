#pragma once
#include "AgeGate.h"
#include <Radaz.Sprites/RadazSprite.h>
#include <engine/animation/Animator.h>
#include <engine/canvas/LayoutElement.h>

namespace Radaz::AgeGates
{

// How a gate answers: the field's ring changes colour, the host looks away while grown-ups type, candles count
// the digits, and shapes are happy or sorry.
class AgeGateFeedback : public Component
{
protected:
	void OnWake() override;

private:
	void OnInputChanged(int letters);
	void OnAnswered(AgeGateChallengeResponse response);
	void ShowLooks(std::string_view look) const;
	void ShowRing(int color) const;
	void WidenField(float width) const;

	Ref<AgeGate> m_Gate;
	Ref<Image> m_Ring;
	Ref<Radaz::Sprites::RadazSprite> m_Plate; // the ring of a gate that stands in the world; field and caret are for canvases
	Ref<LayoutElement> m_Field;
	Ref<SceneObject> m_Caret, m_Cake, m_List;
	Ref<Animator> m_Host;
	std::vector<Ref<SceneObject>> m_Flames;
	std::vector<Ref<SceneObject>> m_Looks; // of the shapes
	int m_Letters = 0;

	FIELDS(m_Gate, m_Ring, m_Plate, m_Field, m_Caret, m_Cake, m_List, m_Host, m_Flames, m_Looks)
};

}
