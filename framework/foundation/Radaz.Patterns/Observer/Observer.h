#pragma once
#include <any>
#include <engine/core/Class.h>
#include <engine/core/Component.h>
#include <string>
#include <vector>

// The observer pattern: subjects tell their observers, in the order in which they registered. Whoever observes is an
// Engine::Object; one that has been destroyed is never told. For buttons, views and lists, which tell many things; a class of
// your own has an Event for each.
namespace Radaz::Patterns::Observer
{

class ISubject;

class IObserver
{
public:
	virtual ~IObserver() = default;
	virtual void OnNotify(ISubject& subject, const std::any& args) = 0;
};

class ISubject
{
public:
	virtual ~ISubject() = default;
	virtual void RegisterObserver(IObserver& observer) = 0; // once, however often it is asked
	virtual void NotifyObservers(const std::any& args) = 0;
	virtual void UnregisterObserver(IObserver& observer) = 0;
};

// The plain subject, also the working part of those that are components.
class BaseSubject : public ISubject
{
public:
	BaseSubject();
	explicit BaseSubject(ISubject& subject); // the one that observers are told about
	~BaseSubject() override;

	void RegisterObserver(IObserver& observer) final;
	void NotifyObservers(const std::any& args) override;
	void UnregisterObserver(IObserver& observer) final;
	void Clear();

private:
	ISubject& m_Subject;
	std::vector<Ref<IObserver>> m_Observers;
	int m_Passes = 0; // under way, one inside the other
};

// By itself in a scene it carries word from whoever notifies it to all who observe it.
class Subject : public Component, public ISubject
{
public:
	void RegisterObserver(IObserver& observer) override { m_BaseSubject.RegisterObserver(observer); }
	void NotifyObservers(const std::any& args) override { m_BaseSubject.NotifyObservers(args); }
	void UnregisterObserver(IObserver& observer) override { m_BaseSubject.UnregisterObserver(observer); }

protected:
	void OnDestroy() override { m_BaseSubject.Clear(); }

private:
	BaseSubject m_BaseSubject{*this};

	FIELDS()
};

// Makes a component observe the subjects its scene lists.
template <class Base>
class Observing : public Base, public IObserver
{
public:
	std::vector<Ref<Subject>> SubjectsList;

	void OnNotify(ISubject&, const std::any&) override {}

protected:
	void OnStart() override { RegisterSubjectsList(); }
	void OnDestroy() override
	{
		Base::OnDestroy();
		SubjectsList.clear();
	}
	virtual void RegisterSubjectsList()
	{
		for (const Ref<Subject>& subject : SubjectsList) if (subject) subject->RegisterObserver(*this);
	}

private:
	FIELDS(SubjectsList)
};

class Observer : public Observing<Component> {};
class SubjectObserver : public Observing<Subject> {}; // both at once: the base of singletons, state machines and views

// What keyed notifications carry as their argument.
struct Notification
{
	std::string Key;
	std::vector<std::any> Args;
};

}
