#pragma once
#include "Object.h"
#include <string>

namespace Engine
{

// Something that is loaded once and shared by all who use it: a picture, a sound, a table of settings. The engine owns
// it; others hold a Ref. When a scene has been unloaded, what nobody holds any more goes. See Resources.h.
class Asset : public Object
{
public:
	const std::string& Name() const { return m_Name; }
	void SetName(std::string name) { m_Name = std::move(name); }
	const std::string& Path() const { return m_Path; } // empty when it was made at run time

protected:
	virtual void OnEnd() {} // it is being destroyed

	// For one that remembers more than its file says, and is looked up by its path instead of being held.
	void StayLoaded() { m_StaysLoaded = true; }

private:
	friend class Resources;
	friend class Lifecycle;
	void End();

	bool m_StaysLoaded = false;

	std::string m_Name;
	std::string m_Path;
};

// Settings and tables of a game as an asset: a class with FIELDS, registered, and a file in assets/data/ whose root
// element names the class: <RingColors m_First="#FF8C0B"/>. Its hooks run when it is loaded and destroyed.
class DataAsset : public Asset
{
public:
	using Kind = DataAsset;

	// One made at run time wakes and is enabled at once.
	template <class T> static T* New(std::string name = {});

protected:
	virtual void OnWake() {}
	virtual void OnEnable() {}
	virtual void OnDisable() {}
	virtual void OnDestroy() {}

private:
	friend class Resources;
	void OnEnd() override;
};

// One of its own with the same name and fields, for whoever changes them. It lives until it is destroyed.
DataAsset* CopyAsset(const DataAsset& original);
template <class T> requires std::is_base_of_v<DataAsset, T> T* Copy(const T& original) { return static_cast<T*>(CopyAsset(original)); }

}
