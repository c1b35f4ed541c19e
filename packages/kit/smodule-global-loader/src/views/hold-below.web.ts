import type {BlockContentBelow, BlockKeyboard} from './hold-below.types';

/** Elements that come before the cover in the document lie below it. */
const findElementsBelow = (cover: HTMLElement): HTMLElement[] => {
  const found: HTMLElement[] = [];
  for (let around: Element | null = cover; around && around !== document.body; around = around.parentElement)
    for (let before = around.previousElementSibling; before; before = before.previousElementSibling)
      if (before instanceof HTMLElement && !before.inert) found.push(before);
  return found;
};

const KEY_EVENTS = ['keydown', 'beforeinput'];

const blockEvent = (event: Event) => {
  event.preventDefault();
  event.stopImmediatePropagation();
};

export const blockKeyboard: BlockKeyboard = () => {
  for (const type of KEY_EVENTS) document.addEventListener(type, blockEvent, true);
  return () => {
    for (const type of KEY_EVENTS) document.removeEventListener(type, blockEvent, true);
  };
};

export const blockContentBelow: BlockContentBelow = cover => {
  if (!cover) return undefined;
  const focused = document.activeElement;
  const below = findElementsBelow(cover as unknown as HTMLElement);
  for (const element of below) element.inert = true;
  return () => {
    for (const element of below) element.inert = false;
    // After React has updated the page, restore the focus, unless another element has taken it.
    queueMicrotask(() => {
      if (focused instanceof HTMLElement && document.activeElement === document.body)
        focused.focus({preventScroll: true});
    });
  };
};
