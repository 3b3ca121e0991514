#pragma once
#include <engine/core/PerRun.h>
#include <memory>

namespace Radaz::Patterns::Singleton
{

// A plain object of which there is one, made on first use:
//
//     class HighScoreManager : public Singleton<HighScoreManager> { void Initialize() override; ... };
//     HighScoreManager::Instance().Save();
template <class T>
class Singleton
{
public:
	virtual ~Singleton() = default;

	static T& Instance()
	{
		PrewarmInstance();
		return *Slot();
	}
	static bool IsInstanceNull() { return !Slot(); }
	static void PrewarmInstance()
	{
		if (Slot()) return;
		const std::shared_ptr<T> created = std::make_shared<T>();
		Slot() = created; // before Initialize, which may ask for the instance
		static_cast<Singleton&>(*created).Initialize();
	}

	virtual void Clear() { Slot() = nullptr; } // the next use makes a new one

protected:
	virtual void Initialize() {}

private:
	static std::shared_ptr<T>& Slot()
	{
		static Engine::PerRun<std::shared_ptr<T>> s_instance;
		return *s_instance;
	}
};

}
