/**
 * While a screen loads, it may replace a button, or the text in it, while the mouse button is down. The
 * browser then sends no click, so this code clicks the control that is there now. Touch works without this,
 * because the browser looks for the element when the finger lifts.
 */

const CONTROLS = 'button, a[href], [role="button"], [role="tab"], [role="radio"], [role="checkbox"]';

const findControl = (target: EventTarget | null) =>
  target instanceof Element ? target.closest<HTMLElement>(CONTROLS) : null;
const nameOf = (control: Element) => control.getAttribute('aria-label') ?? control.textContent;

let pressed: {readonly target: Element; readonly control: HTMLElement} | undefined;

document.addEventListener(
  'mousedown',
  ({target, button}) => {
    const control = button === 0 ? findControl(target) : null;
    pressed = control ? {target: target as Element, control} : undefined;
  },
  true,
);

document.addEventListener(
  'mouseup',
  ({target}) => {
    const lost = pressed?.target.isConnected ? undefined : pressed?.control;
    pressed = undefined;
    const control = lost && findControl(target);
    if (control && (control === lost || nameOf(control) === nameOf(lost))) control.click();
  },
  true,
);

export {};
