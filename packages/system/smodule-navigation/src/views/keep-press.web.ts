/**
 * A page that is still coming may draw a button anew while the mouse holds it down: the browser then presses neither. The one
 * that stands there now takes the press. Fingers need no help: what they press is looked for when they lift.
 */

const CONTROLS = 'button, a[href], [role="button"], [role="tab"], [role="radio"], [role="checkbox"]';

const controlOf = (target: EventTarget | null) =>
  target instanceof Element ? target.closest<HTMLElement>(CONTROLS) : null;
const nameOf = (control: Element) => control.getAttribute('aria-label') ?? control.textContent;

let held: HTMLElement | null = null;

document.addEventListener(
  'mousedown',
  ({target, button}) => {
    held = button === 0 ? controlOf(target) : null;
  },
  true,
);

document.addEventListener(
  'mouseup',
  ({target}) => {
    const lost = held?.isConnected ? null : held;
    held = null;
    const control = lost && controlOf(target);
    if (control && nameOf(control) === nameOf(lost)) control.click();
  },
  true,
);

export {};
