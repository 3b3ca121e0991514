#pragma once

// What scrollers tell their observers; ItemManager takes it apart.
namespace Radaz::UI::Scrollers
{

enum class ScrollDataItemAlignment { Center, LeftOrBottom, RightOrTop };
enum class ScrollItemBehaviour { Standard, Momentum, Oneslide }; // what a released finger leads to: nothing, it flies on, another page
enum class ScrollItemNotifyState { ItemSelected, ItemSnapped, ScrollFinished, ScrollStarted };

enum class ItemContainerTouchStates { TouchStart, TouchMove, TouchEnd, TouchFail };
enum class ItemContainerTouchSubStates { TouchFail, TouchTap, TouchDrag };
enum class ScrollTouchStates { TouchStart, TouchMove, TouchEnd, TouchFail };
enum class ScrollTouchSubStates { TouchFail, TouchScroll, TouchOutside };

}
