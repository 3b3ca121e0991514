#pragma once
#include <Radaz.Types/IDisposable.h>
#include <engine/core/Geometry.h>
#include <engine/core/Object.h>
#include <span>
#include <string>
#include <vector>

namespace Radaz::UI
{

// Something on the screen that can be shown and hidden by its name.
class IUIElement
{
public:
	virtual ~IUIElement() = default;
	virtual const std::string& ID() const = 0;
	virtual void Show() = 0;
	virtual void Hide() = 0;
};

// A part of the screen that is taken: others move out of its way.
class IScreenSpaceReservation
{
public:
	virtual ~IScreenSpaceReservation() = default;
	virtual Rectangle Area() = 0;
	virtual const std::string& ID() const = 0;
};

// Knows what is on the screen, whatever screen it belongs to. Letter case doesn't count in names.
//
//     if (auto* ui = CoreServices::Get<UIService>()) ui->HideAll();
class UIService : public Types::IDisposable
{
public:
	void Add(IUIElement& element);
	void Remove(const IUIElement& element);
	IUIElement* Get(std::string_view id) const; // the first one of that name, or none
	std::vector<IUIElement*> GetAllRegisteredElements() const;

	void Show(IUIElement& element) const { element.Show(); }
	void Show(std::span<IUIElement* const> elements) const;
	void Hide(IUIElement& element) const { element.Hide(); }
	void Hide(std::span<IUIElement* const> elements) const;
	void ShowAll() const { Show(GetAllRegisteredElements()); }
	void HideAll() const { HideAllExcept({}); }
	void HideAllExcept(std::span<IUIElement* const> exceptions) const;

	void Add(IScreenSpaceReservation& reservation); // one for each name
	void Remove(const IScreenSpaceReservation& reservation);
	std::vector<IScreenSpaceReservation*> GetScreenSpaceReservations() const; // the oldest first

	void Dispose() override;

private:
	std::vector<Ref<IUIElement>> _elements;
	std::vector<Ref<IScreenSpaceReservation>> _screenSpaceReservations;
};

}
