/**
 * Browsers scroll a control that the keyboard reaches just into the window: there a button may float over it. It is brought
 * to the middle then, and so is in sight.
 */

const findScroller = (element: Element | null): Element | undefined => {
  for (let box = element; box; box = box.parentElement)
    if (box.scrollHeight > box.clientHeight && /auto|scroll/.test(getComputedStyle(box).overflowY))
      return box;
  return undefined;
};

const middleOf = ({top, height}: DOMRect): number => top + height / 2;

const isCovered = (control: Element, box: DOMRect): boolean => {
  const upper = document.elementFromPoint(box.left + box.width / 2, middleOf(box));
  if (!upper || upper.contains(control) || control.contains(upper)) return false;
  // A page or a sheet that is still on its way covers everything.
  return (
    !upper.matches('.page-shield') && upper.closest('[role="dialog"]') === control.closest('[role="dialog"]')
  );
};

const uncover = (control: Element): void => {
  const box = control.getBoundingClientRect();
  const scroller = control.isConnected && isCovered(control, box) ? findScroller(control) : undefined;
  scroller?.scrollBy({top: middleOf(box) - middleOf(scroller.getBoundingClientRect())});
};

document.addEventListener('focusin', ({target}) => {
  // Fields have the phone's keyboard to make room for, and whoever sees what they press needs nothing.
  if (!(target instanceof Element) || target.matches('input, textarea, :not(:focus-visible)')) return;
  requestAnimationFrame(() => uncover(target));
});

export {};
