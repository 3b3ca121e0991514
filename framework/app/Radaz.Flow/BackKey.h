#pragma once
#include "View.h"

namespace Radaz::Flow
{

// Who answers the back key: the newest who still listens. What is opened later and knows its own way back goes by that.
//
//     FlowManager::Instance().BackButtonReleased.Add(this, &Popup::Close);      // ends with its owner, or by Remove
class BackKey
{
public:
	void Add(Callback<> call);
	template <class Owner, class Target> void Add(Owner* owner, Target target) { Add(Callback<>(owner, target)); }
	void Remove(const Callback<>& call);
	template <class Owner, class Method> void Remove(Owner* owner, Method method) { Remove(Callback<>(owner, method)); }
	void RemoveAllOf(const Object* owner);
	void Clear();

	Callback<> Listener(const View* on = nullptr) const; // given a view, one who began to listen on it; none when there is nobody
	bool HasHandlers() const;
	void operator()() const;

private:
	struct Entry
	{
		Callback<> call;
		Ref<View> view; // that was on top when he began to listen
	};

	std::vector<Entry> m_Listeners;
};

}
