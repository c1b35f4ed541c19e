/**
 * A control that goes away with its press takes the focus along: keyboard and screen reader would begin anew at the top
 * of the page. Here they go on where it stood; and a control that only rests, as while an order is placed, gets the
 * focus back.
 */

/** Pages and sheets that come or go give the focus to somebody first. */
const PATIENCE_MS = 150;

/** What had the focus last, and all that held it. */
let path: readonly Element[] = [];

const isLost = () => path.length > 0 && document.activeElement === document.body;

const rest = new MutationObserver(() => {
  const last = path[0] as HTMLElement | undefined;
  if (!last || last.matches(':disabled')) return;
  rest.disconnect();
  if (isLost()) last.focus({preventScroll: true});
});

const goOn = () => {
  const [last, ...around] = path;
  if (!last || !isLost()) return;
  if (last.isConnected) {
    if (last.matches(':disabled')) rest.observe(last, {attributes: true, attributeFilter: ['disabled']});
    return;
  }
  const place = around.find(element => element.isConnected) as HTMLElement | undefined;
  if (!place?.closest('.page-body, [role="dialog"]') || place.closest('[inert]')) return;
  if (!place.hasAttribute('tabindex')) {
    place.tabIndex = -1;
    place.addEventListener('blur', () => place.removeAttribute('tabindex'), {once: true});
  }
  place.focus({preventScroll: true});
};

document.addEventListener('focusin', ({target}) => {
  rest.disconnect();
  const now: Element[] = [];
  for (let element = target as Element | null; element; element = element.parentElement) now.push(element);
  path = now;
});

document.addEventListener('focusout', ({relatedTarget}) => {
  if (!relatedTarget) setTimeout(goOn, PATIENCE_MS);
});

export {};
