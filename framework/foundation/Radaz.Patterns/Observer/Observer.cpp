#include "Observer.h"

namespace Radaz::Patterns::Observer
{

void BaseSubject::RegisterObserver(IObserver& observer)
{
	const Ref<IObserver> added(&observer);
	if (std::find(m_Observers.begin(), m_Observers.end(), added) == m_Observers.end()) m_Observers.push_back(added);
}

void BaseSubject::UnregisterObserver(IObserver& observer)
{
	const auto found = std::find(m_Observers.begin(), m_Observers.end(), Ref<IObserver>(&observer));
	if (found != m_Observers.end()) m_Observers.erase(found);
}

// By index: observers that register meanwhile are told in the same pass.
void BaseSubject::NotifyObservers(const std::any& args)
{
	for (size_t i = 0; i < m_Observers.size(); ++i)
		if (const Ref<IObserver> observer = m_Observers[i]) observer->OnNotify(m_Subject, args);
	std::erase(m_Observers, nullptr);
}

}
