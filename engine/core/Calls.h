#pragma once
#include "Class.h"
#include "Component.h"

namespace Engine
{

// What a scene file lists to be called when something happens: a button's answer, an event's.
//
//     <m_OnPressed>
//       <call target="#menu" method="OnPlayPressed"/>
//       <call target="#lamp" method="SetBrightness" argument="0.5"/>
//     </m_OnPressed>
//
// The method belongs to any component of the target that lists it with METHODS.
class Calls
{
public:
	void Invoke() const
	{
		for (const Call& call : m_Calls) call.Run();
	}

	// The argument goes to those that take exactly its type; the others are called as the file says.
	template <class T> void Invoke(const T& argument) const
	{
		for (const Call& call : m_Calls) if (!call.RunWith(argument)) call.Run();
	}

private:
	struct Call
	{
		Ref<SceneObject> target;
		std::string method;
		std::string argument;

		void Run() const;
		template <class T> bool RunWith(const T& given) const // false when no method takes it
		{
			if (!target) return false;
			for (Component* component : target->Components())
			{
				const auto take = FindByName<const T&>(*component, method);
				if (!take) continue;
				take(given);
				return true;
			}
			return false;
		}
		FIELDS(target, method, argument)
	};

	friend struct Value<Calls>;
	std::vector<Call> m_Calls;
};

template <> struct Value<Calls>
{
	static void Read(Calls& value, const ValueSource& source) { Value<std::vector<Calls::Call>>::Read(value.m_Calls, source); }
	static std::string Write(const Calls& value) { return Value<std::vector<Calls::Call>>::Write(value.m_Calls); }
	static void Copy(Calls& to, const Calls& from, const CopiedObjects& copied)
	{
		Value<std::vector<Calls::Call>>::Copy(to.m_Calls, from.m_Calls, copied);
	}
};

}
