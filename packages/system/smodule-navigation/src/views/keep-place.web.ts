/**
 * A control that goes away with its press takes the focus along: keyboard and screen reader would begin anew at the top
 * of the page. Here they go on where it stood; and a control that only rests, as while an order is placed, gets the
 * focus back.
 */

/** Pages and sheets that come or go give the focus to somebody first. */
const PATIENCE_MS = 150;

type Step = {readonly element: HTMLElement; readonly at: DOMRect};

/** What had the focus last, and all that held it, each with its place on the screen. */
let path: readonly Step[] = [];

const isLost = () => path.length > 0 && document.activeElement === document.body;

const CONTROLS = 'button, a[href], input, textarea, [tabindex="0"]';

/** From the removed line to another one. What follows it counts as nearer than what came before. */
const measure = (from: DOMRect, line: Element): number => {
  const {top, left} = line.getBoundingClientRect();
  const down = top - from.top;
  return (down < 0 ? -2 * down : down) + Math.abs(left - from.left);
};

/** What stands now where the removed line stood, else what is left around it. Lists keep their lines in any order. */
const findPlace = (): HTMLElement | undefined => {
  const left = path.findIndex(({element}) => element.isConnected);
  const lost = path[left - 1];
  const around = path.slice(left).find(({element}) => element.querySelector(CONTROLS))?.element;
  if (!lost || !around) return undefined;
  const lines = [...around.children].filter(line => line.querySelector(CONTROLS));
  const distances = lines.map(line => measure(lost.at, line));
  return (lines[distances.indexOf(Math.min(...distances))] as HTMLElement | undefined) ?? around;
};

const rest = new MutationObserver(() => {
  const last = path[0]?.element;
  if (!last || last.matches(':disabled')) return;
  rest.disconnect();
  // What covers the page while an order is placed goes in the same moment.
  setTimeout(() => isLost() && path[0]?.element === last && last.focus({preventScroll: true}), PATIENCE_MS);
});

const awaitRested = (control: Element) => {
  if (control.matches(':disabled')) rest.observe(control, {attributes: true, attributeFilter: ['disabled']});
};

const goOn = () => {
  const last = path[0]?.element;
  if (!last || !isLost()) return;
  if (last.isConnected) {
    awaitRested(last);
    return;
  }
  const place = findPlace();
  if (!place?.closest('.page-body, [role="dialog"]') || place.closest('[inert], .page[aria-hidden]')) return;
  if (!place.hasAttribute('tabindex')) {
    place.tabIndex = -1;
    place.addEventListener('blur', () => place.removeAttribute('tabindex'), {once: true});
  }
  place.focus({preventScroll: true});
};

const remember = (held: Element | null) => {
  const steps: Step[] = [];
  for (let element = held as HTMLElement | null; element; element = element.parentElement)
    steps.push({element, at: element.getBoundingClientRect()});
  path = steps;
};

document.addEventListener('focusin', ({target}) => {
  rest.disconnect();
  remember(target as Element | null);
});

// Since the focus came the page may have moved. Who types removes nothing.
for (const press of ['keydown', 'click'])
  document.addEventListener(
    press,
    () => {
      const held = document.activeElement;
      if (!held?.matches('body, input, textarea')) remember(held);
    },
    true,
  );

document.addEventListener('focusout', ({target, relatedTarget}) => {
  if (relatedTarget) return;
  // An answer can be here sooner than our patience ends.
  awaitRested(target as Element);
  setTimeout(goOn, PATIENCE_MS);
});

export {};
