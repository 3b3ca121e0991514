#pragma once
#include <Radaz.Types/Errors.h>
#include <engine/bundles/Loading.h>
#include <engine/core/SceneObject.h>

namespace Radaz::Addressables
{

// Something that is on its way, for who may not want it any more when it comes.
//
//     m_Film = std::make_unique<CancelableAsyncOperationHandle<VideoClip>>(Addresses::Load<VideoClip>("Films/sea"));
//     m_Film->Completed.Add(this, &Cinema::OnFilm);     // void OnFilm(const Loading<VideoClip>& film), also when it has failed
//     m_Film->Cancel();                                 // nobody hears of it, and it may go
template <class T>
class CancelableAsyncOperationHandle : public Object
{
public:
	Event<const Loading<T>&> Completed, Cancelled;

	explicit CancelableAsyncOperationHandle(Loading<T> handle) : m_Handle(std::move(handle))
	{
		if (!m_Handle.IsValid()) throw ArgumentError("nothing is being loaded", "handle");
		m_Handle.WhenDone({this, [this] { Completed(m_Handle); }});
	}

	// Destructive: what has come already is destroyed, for all who have it.
	void Cancel(bool isDestructive = false)
	{
		if (std::exchange(m_IsCancelled, true)) return;
		if (isDestructive) Destroy(m_Handle.Result());
		m_Handle.Release();
		Cancelled(m_Handle);
	}

	bool IsCancelled() const { return m_IsCancelled; }
	operator const Loading<T>&() const { return m_Handle; }

private:
	Loading<T> m_Handle;
	bool m_IsCancelled = false;
};

}
