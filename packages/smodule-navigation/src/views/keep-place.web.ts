/**
 * A control that goes away with its press takes the focus along: keyboard and screen reader would begin anew at the top
 * of the page. Here they go on where it stood; and a control that only rests, as while an order is placed, gets the
 * focus back.
 */

/** Pages and sheets that come or go give the focus to somebody first. */
const PATIENCE_MS = 150;

type Step = {readonly element: HTMLElement; readonly next: Element | null; readonly previous: Element | null};

/** What had the focus last, and all that held it, each with its neighbours. */
let path: readonly Step[] = [];

const isLost = () => path.length > 0 && document.activeElement === document.body;

const CONTROLS = 'button, a[href], input, textarea, [tabindex="0"]';

/** A removed line's neighbour, else what is left around it. */
const findPlace = (): HTMLElement | undefined => {
  const left = path.findIndex(({element}) => element.isConnected);
  const lost = path[left - 1];
  const neighbour = [lost?.next, lost?.previous].find(
    element => element?.isConnected && element.querySelector(CONTROLS),
  );
  return (neighbour as HTMLElement | undefined) ?? path[left]?.element;
};

const rest = new MutationObserver(() => {
  const last = path[0]?.element;
  if (!last || last.matches(':disabled')) return;
  rest.disconnect();
  if (isLost()) last.focus({preventScroll: true});
});

const goOn = () => {
  const last = path[0]?.element;
  if (!last || !isLost()) return;
  if (last.isConnected) {
    if (last.matches(':disabled')) rest.observe(last, {attributes: true, attributeFilter: ['disabled']});
    return;
  }
  const place = findPlace();
  if (!place?.closest('.page-body, [role="dialog"]') || place.closest('[inert]')) return;
  if (!place.hasAttribute('tabindex')) {
    place.tabIndex = -1;
    place.addEventListener('blur', () => place.removeAttribute('tabindex'), {once: true});
  }
  place.focus({preventScroll: true});
};

const remember = (held: Element | null) => {
  const steps: Step[] = [];
  for (let element = held as HTMLElement | null; element; element = element.parentElement)
    steps.push({element, next: element.nextElementSibling, previous: element.previousElementSibling});
  path = steps;
};

document.addEventListener('focusin', ({target}) => {
  rest.disconnect();
  remember(target as Element | null);
});

// What stood around it when the focus came may have been drawn anew since.
for (const press of ['keydown', 'click'])
  document.addEventListener(
    press,
    () => {
      if (document.activeElement !== document.body) remember(document.activeElement);
    },
    true,
  );

document.addEventListener('focusout', ({relatedTarget}) => {
  if (!relatedTarget) setTimeout(goOn, PATIENCE_MS);
});

export {};
