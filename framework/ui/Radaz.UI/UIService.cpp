/*
 * Keeps the elements and the reserved parts of the screen, in the order they were added, and
 * finds, shows or hides them. References in both lists may be empty, so lookups filter them out
 * and bulk calls test each one just before its turn. Nothing here owns or destroys an element.
 */
#include "UIService.h"
#include <Radaz.Types/Errors.h>
#include <algorithm>
#include <engine/files/Unicode.h>

namespace Radaz::UI
{

namespace
{

template <class T> std::vector<T*> Living(const std::vector<Ref<T>>& all)
{
	std::vector<T*> living;
	for (const Ref<T>& each : all) if (each) living.push_back(each);
	return living;
}

template <class T> T* Find(const std::vector<T*>& all, std::string_view id)
{
	// The first match in list order wins, so with "Toolbar" and "toolbar" both added, the earlier
	// one is found.
	const auto found = std::find_if(all.begin(), all.end(), [&](const T* each) { return IsSameInAnyCase(each->ID(), id); });
	return found == all.end() ? nullptr : *found;
}

}

void UIService::Add(IUIElement& element) { _elements.emplace_back(&element); }

void UIService::Remove(const IUIElement& element)
{
	// Takes out one entry only: an element added twice stays in once. An unknown one changes
	// nothing.
	const auto found = std::find(_elements.begin(), _elements.end(), &element);
	if (found != _elements.end()) _elements.erase(found);
}

std::vector<IUIElement*> UIService::GetAllRegisteredElements() const { return Living(_elements); }
IUIElement* UIService::Get(std::string_view id) const { return Find(GetAllRegisteredElements(), id); }

void UIService::Show(std::span<IUIElement* const> elements) const
{
	for (const Ref<IUIElement>& each : std::vector<Ref<IUIElement>>(elements.begin(), elements.end())) if (each) each->Show();
}

void UIService::Hide(std::span<IUIElement* const> elements) const
{
	for (const Ref<IUIElement>& each : std::vector<Ref<IUIElement>>(elements.begin(), elements.end())) if (each) each->Hide();
}

void UIService::HideAllExcept(std::span<IUIElement* const> exceptions) const
{
	// Walks a copy, because a Hide that adds or removes elements would otherwise upset the loop
	// over the list.
	for (const Ref<IUIElement>& each : std::vector(_elements))
		if (each && std::find(exceptions.begin(), exceptions.end(), each.Get()) == exceptions.end()) each->Hide();
}

void UIService::Add(IScreenSpaceReservation& reservation)
{
	// Checked before the list changes, so a refused reservation leaves no trace. Only living ones
	// count: the name of one that is gone is free again.
	if (Find(GetScreenSpaceReservations(), reservation.ID())) throw ArgumentError("a part of the screen is reserved under this name already: " + reservation.ID(), "reservation");
	_screenSpaceReservations.emplace_back(&reservation);
}

void UIService::Remove(const IScreenSpaceReservation& reservation) { std::erase(_screenSpaceReservations, &reservation); }
std::vector<IScreenSpaceReservation*> UIService::GetScreenSpaceReservations() const { return Living(_screenSpaceReservations); }

void UIService::Dispose()
{
	_elements.clear();
	_screenSpaceReservations.clear();
}

}
