#pragma once
#include <Radaz.Types/Errors.h>
#include <Radaz.Types/IDisposable.h>
#include <engine/core/Class.h>
#include <engine/core/SceneObject.h>
#include <engine/drawing/Renderer.h>

namespace Radaz::Utilities
{

// Marks an object that is only there while a scene is made: in the running app it removes itself.
class EditorOnly : public Component
{
protected:
	void OnWake() override { DestroyNow(&Owner()); }
	FIELDS()
};

// Scales its material's texture, so that it keeps its proportions on a renderer that isn't square.
class RendererRatioToUV : public Component
{
public:
	std::string TexturePropertyName = "_MainTex";
	bool UseScaleInsteadOfBounds = false;

	void ApplyTiling();

protected:
	void OnWake() override { ApplyTiling(); }

private:
	FIELDS(TexturePropertyName, UseScaleInsteadOfBounds)
};

// Swaps one shader for another on its object and all below, gives them a colour, and keeps it so. The materials become the
// renderers' own: others who share them keep their looks.
class ShaderSwitcher : public Component
{
public:
	std::string OriginalShaderName;
	std::string NewShaderName;
	Color MainColor;

protected:
	void OnStart() override;
	void OnLateFrame() override;

private:
	void Apply();

	Ref<Renderer> m_Renderer;
	Ref<Shader> m_OldShader, m_NewShader;
	std::vector<Ref<Material>> m_Own;

	FIELDS(OriginalShaderName, NewShaderName, MainColor)
};

// One copy of each source object, made when first asked for, and destroyed with the cache.
template <class T>
class IInstanceCache
{
public:
	virtual ~IInstanceCache() = default;
	virtual std::vector<T*> Instances() const = 0;
	virtual T* GetAsset(T* instance) const = 0; // what a copy was made of
	virtual T* GetInstance(T* asset) = 0;
};

template <class T>
class InstanceCache : public IInstanceCache<T>, public Types::IDisposable
{
public:
	std::vector<T*> Instances() const final
	{
		std::vector<T*> all;
		for (const Entry& entry : m_Entries) if (entry.instance) all.push_back(entry.instance);
		return all;
	}

	T* GetAsset(T* instance) const final
	{
		if (!instance) throw ArgumentNullError("instance");
		for (const Entry& entry : m_Entries) if (entry.instance == instance) return entry.asset;
		return nullptr;
	}

	T* GetInstance(T* asset) final
	{
		if (!asset) throw ArgumentNullError("asset");
		std::erase_if(m_Entries, [](const Entry& entry) { return !entry.instance; }); // destroyed by others
		for (const Entry& entry : m_Entries) if (entry.asset == asset) return entry.instance;
		m_Entries.push_back({asset, New(*asset)});
		return m_Entries.back().instance;
	}

	void Dispose() final
	{
		if (std::exchange(m_IsDisposed, true)) throw std::logic_error("InstanceCache has been disposed of already");
		for (T* instance : Instances()) Destroy(instance);
		m_Entries.clear();
	}

private:
	struct Entry
	{
		Ref<T> asset, instance;
	};

	static T* New(const T& asset)
	{
		if constexpr (std::is_same_v<T, Material>) return Material::New(asset);
		else if constexpr (std::is_same_v<T, Mesh>) return asset.Copied();
		else return Copy(asset);
	}

	std::vector<Entry> m_Entries;
	bool m_IsDisposed = false;
};

}
