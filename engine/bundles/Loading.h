#pragma once
#include <engine/core/Event.h>
#include <engine/core/Routine.h>
#include <string>

namespace Engine
{

// What all kinds of Loading share.
class AnyLoading
{
public:
	bool IsValid() const;             // begun, and not released
	bool IsDone() const;              // whether it succeeded or not
	const std::string& Error() const; // empty unless it failed
	void WhenDone(const Callback<>& call) const; // at once if it is done already
	Wait UntilDone() const;
	void Finish() const;              // at once, while the app stands still
	void Release();                   // for all who hold it: what was loaded may go

protected:
	// The function runs in a later frame and answers none, or throws, when it fails.
	AnyLoading() = default;
	AnyLoading(std::function<Object*()> load, int frames);
	Object* ResultObject() const;

private:
	struct State;
	std::shared_ptr<State> m_State;
};

// Something that is on its way while the app plays on. Copies stand for the same thing.
//
//     m_Song = Addresses::Load<AudioClip>("Audio/VO/fr/hello");
//     co_await m_Song.UntilDone();
//     if (m_Song.Result()) m_Source->PlayOneShot(m_Song.Result());   // else m_Song.Error() says why
//     m_Song.Release();
template <class T> class Loading : public AnyLoading
{
public:
	Loading() = default;
	explicit Loading(std::function<T*()> load, int frames = 1) : AnyLoading([load = std::move(load)]() -> Object* { return load(); }, frames) {}

	T* Result() const { return static_cast<T*>(ResultObject()); } // none before it is done, and when it has failed
};

}
