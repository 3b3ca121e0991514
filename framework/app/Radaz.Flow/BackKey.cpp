/*
 * Keeps the listeners in the order they came, and searches them from the end for the newest whose
 * owner still lives.
 */
#include "FlowManager.h"

namespace Radaz::Flow
{

void BackKey::Add(Callback<> call)
{
	std::erase_if(m_Listeners, [](const Entry& each) { return each.call.OwnerIsGone(); });
	// Before there is a FlowManager the entry has no view, and a search for a given view passes it
	// over.
	m_Listeners.push_back({std::move(call), FlowManager::IsInstanceNull() ? nullptr : FlowManager::Instance().CurrentView()});
}

void BackKey::Remove(const Callback<>& call) { std::erase_if(m_Listeners, [&](const Entry& each) { return each.call == call; }); }
void BackKey::RemoveAllOf(const Object* owner) { std::erase_if(m_Listeners, [&](const Entry& each) { return each.call.IsOwnedBy(owner); }); }
void BackKey::Clear() { m_Listeners.clear(); }
bool BackKey::HasHandlers() const { return bool(Listener()); }
void BackKey::operator()() const { Listener()(); }

Callback<> BackKey::Listener(const View* on) const
{
	const auto listens = [&](const Entry& each) { return !each.call.OwnerIsGone() && (!on || each.view == on); };
	const auto newest = std::find_if(m_Listeners.rbegin(), m_Listeners.rend(), listens);
	// Returned as a copy, so the listener may remove itself while it runs.
	return newest == m_Listeners.rend() ? Callback<>() : newest->call;
}

}
