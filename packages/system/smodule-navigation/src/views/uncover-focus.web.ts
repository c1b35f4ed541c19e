/**
 * When the keyboard moves the focus to a control, browsers scroll it only just into the window, where a
 * floating button may cover it. This code scrolls such a control to the middle. It also scrolls a control
 * that is only partly visible in its row, which browsers don't do.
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

const getMiddle = ({top, height}: DOMRect): number => top + height / 2;

const isCovered = (control: Element, box: DOMRect): boolean => {
  const upper = document.elementFromPoint(box.left + box.width / 2, getMiddle(box));
  if (!upper || upper.contains(control) || control.contains(upper)) return false;
  // A screen or bottom sheet that is still opening covers everything, which doesn't count.
  return (
    !upper.matches('.page-shield') && upper.closest('[role="dialog"]') === control.closest('[role="dialog"]')
  );
};

const scrollToMiddle = (control: Element): void => {
  const box = control.getBoundingClientRect();
  const scroller = control.isConnected && isCovered(control, box) ? findScroller(control) : undefined;
  scroller?.scrollBy({top: getMiddle(box) - getMiddle(scroller.getBoundingClientRect())});
};

/** Distance of a row's first item from its edge, in pixels. */
const ROW_PADDING = 16;

const scrollWithinRow = (control: Element): void => {
  const row = findRow(control);
  if (!row) return;
  const box = control.getBoundingClientRect();
  const {left, right} = row.getBoundingClientRect();
  const [before, after] = [box.left - left, box.right - right];
  if (before < 0) row.scrollBy({left: before - ROW_PADDING});
  else if (after > 0) row.scrollBy({left: Math.min(after + ROW_PADDING, before - ROW_PADDING)});
};

document.addEventListener('focusin', ({target}) => {
  // Text fields are skipped, because they have to make room for the phone's keyboard. Controls that were
  // pressed are visible already.
  if (!(target instanceof Element) || target.matches('input, textarea, :not(:focus-visible)')) return;
  requestAnimationFrame(() => {
    scrollWithinRow(target);
    scrollToMiddle(target);
  });
});

export {};
