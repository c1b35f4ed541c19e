/**
 * While a screen loads, it may replace a button, or the text in it, while the mouse button is down. The
 * browser then sends no click, so this code clicks the control that is there now. Touch works without this,
 * because the browser looks for the element when the finger lifts.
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
