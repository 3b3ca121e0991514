#include "Observer.h"

namespace Radaz::Patterns::Observer
{

namespace
{

void RegisterWithAll(const std::vector<Ref<Subject>>& subjects, IObserver& observer)
{
	for (const Ref<Subject>& subject : subjects) if (subject) subject->RegisterObserver(observer);
}

}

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

BaseSubject& Subject::Base()
{
	if (!m_BaseSubject) m_BaseSubject = std::make_unique<BaseSubject>(*this);
	return *m_BaseSubject;
}

void Subject::RegisterObserver(IObserver& observer) { Base().RegisterObserver(observer); }
void Subject::NotifyObservers(const std::any& args) { Base().NotifyObservers(args); }
void Subject::UnregisterObserver(IObserver& observer) { Base().UnregisterObserver(observer); }
void Subject::OnDestroy() { m_BaseSubject = nullptr; }

void Observer::OnStart() { RegisterSubjectsList(); }
void Observer::OnDestroy() { SubjectsList.clear(); }
void Observer::RegisterSubjectsList() { RegisterWithAll(SubjectsList, *this); }

void SubjectObserver::OnStart() { RegisterSubjectsList(); }
void SubjectObserver::RegisterSubjectsList() { RegisterWithAll(SubjectsList, *this); }

void SubjectObserver::OnDestroy()
{
	Subject::OnDestroy();
	SubjectsList.clear();
}

}
