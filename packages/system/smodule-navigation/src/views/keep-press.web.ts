/**
 * A page that is still coming may draw a button anew, or the words on it, while the mouse holds it down: the browser then
 * presses neither. What stands there now takes the press. Fingers need no help: what they press is looked for when they lift.
 */

const CONTROLS = 'button, a[href], [role="button"], [role="tab"], [role="radio"], [role="checkbox"]';

const controlOf = (target: EventTarget | null) =>
  target instanceof Element ? target.closest<HTMLElement>(CONTROLS) : null;
const nameOf = (control: Element) => control.getAttribute('aria-label') ?? control.textContent;

let held: {readonly target: Element; readonly control: HTMLElement} | undefined;

document.addEventListener(
  'mousedown',
  ({target, button}) => {
    const control = button === 0 ? controlOf(target) : null;
    held = control ? {target: target as Element, control} : undefined;
  },
  true,
);

document.addEventListener(
  'mouseup',
  ({target}) => {
    const lost = held?.target.isConnected ? undefined : held?.control;
    held = undefined;
    const control = lost && controlOf(target);
    if (control && (control === lost || nameOf(control) === nameOf(lost))) control.click();
  },
  true,
);

export {};
