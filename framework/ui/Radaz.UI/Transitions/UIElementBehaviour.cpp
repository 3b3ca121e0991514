/*
 * Shows and hides an element by its own copies of two shared transitions. Show and Hide both go
 * through Start, which stops the opposite movement before it starts the wanted one. Shown and
 * Hidden are raised only while the component is enabled, since its handlers come and go with it.
 */
#include "UIElementBehaviour.h"
#include <engine/core/Resources.h>

namespace Radaz::UI::Transitions
{

REGISTER(UIElementBehaviour)

void UIElementBehaviour::OnWake()
{
	m_HideTransition = Prepare(_hideTransition);
	m_ShowTransition = Prepare(_showTransition);
	// Clears the request as it is served. With both waiting, Show runs last and stops the hiding
	// again.
	if (m_HideTransition && std::exchange(_isHideRequested, false)) Hide();
	if (m_ShowTransition && std::exchange(_isShowRequested, false)) Show();
}

TransitionAsset* UIElementBehaviour::Prepare(const TransitionAsset* original)
{
	if (!original) return nullptr;
	TransitionAsset* copy = Copy(*original);
	copy->Subject = &Owner();
	return copy;
}

void UIElementBehaviour::Start(TransitionAsset* wanted, TransitionAsset* other, const Event<>& started, bool& isRequested)
{
	if (other) other->StopTransition();
	// Without a transition the wish is only noted, and the started event stays silent.
	isRequested = !wanted;
	if (!wanted) return;
	wanted->StartTransition();
	started();
}

void UIElementBehaviour::OnEnable()
{
	if (m_HideTransition) m_HideTransition->Completed.Add(this, &UIElementBehaviour::OnHidden);
	if (m_ShowTransition) m_ShowTransition->Completed.Add(this, &UIElementBehaviour::OnShown);
}

void UIElementBehaviour::OnDisable()
{
	if (m_HideTransition) m_HideTransition->Completed.Remove(this, &UIElementBehaviour::OnHidden);
	if (m_ShowTransition) m_ShowTransition->Completed.Remove(this, &UIElementBehaviour::OnShown);
}

void UIElementBehaviour::OnDestroy()
{
	Destroy(m_HideTransition);
	Destroy(m_ShowTransition);
}

}
