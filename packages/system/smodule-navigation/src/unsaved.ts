import {containerRef} from './container';
import {keysOf} from './route-life';
import type {ScreenName} from './screen-table';
import type {NavigationAction} from './types';

/** A page on which something is written that would go with it. */
export type WrittenPage = {
  readonly routeKey: string;
  readonly isHeld: (action?: NavigationAction) => boolean;
  /** Asks the customer what becomes of it, and gives whether the page may go. */
  readonly ask: () => Promise<boolean>;
};

const pages = new Set<WrittenPage>();

export const registerWritten = (page: WrittenPage): (() => void) => {
  pages.add(page);
  return () => pages.delete(page);
};

/**
 * Navigation asks by itself before it closes such a page. This is for those who do more than that on the way to another one:
 * with "stay" all of it is left undone. Whoever returns to a page that may be open below, or else opens it over all others,
 * names it as `target`.
 */
export const mayLeavePages = async (target?: ScreenName): Promise<boolean> => {
  const routes = containerRef.getRootState()?.routes ?? [];
  const place = routes.findIndex(({name}) => name === target);
  const going = keysOf({routes: target && place < 0 ? [] : routes.slice(place + 1)});
  for (const page of [...pages].reverse())
    if (going.has(page.routeKey) && page.isHeld() && !(await page.ask())) return false;
  return true;
};
