#include "Observer.h"
#include <Radaz.Types/Errors.h>

namespace Radaz::Patterns::Observer
{

REGISTER(Subject)

BaseSubject::BaseSubject() : m_Subject(*this) {}
BaseSubject::BaseSubject(ISubject& subject) : m_Subject(subject) {}
BaseSubject::~BaseSubject() = default;
void BaseSubject::Clear() { m_Observers.clear(); }

void BaseSubject::RegisterObserver(IObserver& observer)
{
	if (!dynamic_cast<Object*>(&observer)) throw ArgumentError("whoever observes is an Engine::Object, so that its end is noticed", "observer");
	const Ref<IObserver> added(&observer);
	if (std::find(m_Observers.begin(), m_Observers.end(), added) == m_Observers.end()) m_Observers.push_back(added);
}

void BaseSubject::UnregisterObserver(IObserver& observer)
{
	const auto found = std::find(m_Observers.begin(), m_Observers.end(), Ref<IObserver>(&observer));
	if (found != m_Observers.end()) m_Observers.erase(found);
}

// By index: observers that register meanwhile are told in the same pass. Those who have gone leave the list after the
// outermost pass, or the one under way would miss somebody.
void BaseSubject::NotifyObservers(const std::any& args)
{
	struct Pass
	{
		BaseSubject& subject;
		explicit Pass(BaseSubject& subject) : subject(subject) { ++subject.m_Passes; }
		~Pass() { if (--subject.m_Passes == 0) std::erase(subject.m_Observers, nullptr); }
	};
	const Pass pass(*this);
	for (size_t i = 0; i < m_Observers.size(); ++i)
		if (const Ref<IObserver> observer = m_Observers[i]) observer->OnNotify(m_Subject, args);
}

}
