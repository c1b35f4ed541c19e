/**
 * Browsers scroll a control that the keyboard reaches just into the window: there a button may float over it. It is brought
 * to the middle then, and so is in sight. And one that looks into its row by a piece isn't scrolled at all.
 */

const findScroller = (element: Element | null): Element | undefined => {
  for (let box = element; box; box = box.parentElement)
    if (box.scrollHeight > box.clientHeight && /auto|scroll/.test(getComputedStyle(box).overflowY))
      return box;
  return undefined;
};

const findRow = (control: Element): Element | undefined => {
  for (let box = control.parentElement; box; box = box.parentElement)
    if (box.scrollWidth > box.clientWidth && /auto|scroll/.test(getComputedStyle(box).overflowX)) return box;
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

/** As far as a row's first item keeps from its edge. */
const EDGE = 16;

const bringWhole = (control: Element): void => {
  const row = findRow(control);
  if (!row) return;
  const box = control.getBoundingClientRect();
  const {left, right} = row.getBoundingClientRect();
  const [before, after] = [box.left - left, box.right - right];
  if (before < 0) row.scrollBy({left: before - EDGE});
  else if (after > 0) row.scrollBy({left: Math.min(after + EDGE, before - EDGE)});
};

document.addEventListener('focusin', ({target}) => {
  // Fields have the phone's keyboard to make room for, and whoever sees what they press needs nothing.
  if (!(target instanceof Element) || target.matches('input, textarea, :not(:focus-visible)')) return;
  requestAnimationFrame(() => {
    bringWhole(target);
    uncover(target);
  });
});

export {};
