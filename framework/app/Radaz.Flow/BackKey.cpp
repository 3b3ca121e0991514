#include "FlowManager.h"

namespace Radaz::Flow
{

void BackKey::Add(Callback<> call)
{
	std::erase_if(m_Listeners, [](const Entry& each) { return each.call.OwnerIsGone(); });
	m_Listeners.push_back({std::move(call), FlowManager::IsInstanceNull() ? nullptr : FlowManager::Instance().CurrentView()});
}

Callback<> BackKey::Listener(const View* on) const
{
	const auto listens = [&](const Entry& each) { return !each.call.OwnerIsGone() && (!on || each.view == on); };
	const auto newest = std::find_if(m_Listeners.rbegin(), m_Listeners.rend(), listens);
	return newest == m_Listeners.rend() ? Callback<>() : newest->call;
}

}
