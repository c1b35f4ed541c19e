import type {Page} from 'playwright-core';
import {customers} from '../../service/world/customers';
import type {ServiceControl} from '../control';
import {haveInCart} from '../goods';
import {journey, type Traveller} from '../journey';
import {haveSignedIn} from '../sign-in';

const SIDE_MS = 4000;

/** Without these there is no page at all. */
const NEEDED = ['generate_204', 'ip', 'configuration', 'devices/*', 'ab/*', 'pictures/*', 'stores*', 'carts*'];

interface Move {
  /** Of what has moved, how it is called and reads. */
  readonly part: string;
  readonly by: string;
}

/** The browser tells of all that changes its place by itself; not of what scrolls, or of what a press moves. */
const watchMoves = (page: Page) =>
  page.addInitScript(() => {
    interface Shift extends PerformanceEntry {
      readonly hadRecentInput: boolean;
      readonly sources: readonly {
        readonly node: Node | null;
        readonly previousRect: DOMRect;
        readonly currentRect: DOMRect;
      }[];
    }
    const moves: Move[] = [];
    Object.assign(window, {moves});
    const nameOf = (node: Node | null) => {
      const element = node instanceof HTMLElement ? node : node?.parentElement;
      const place = element?.closest<HTMLElement>('[data-testid]')?.dataset.testid ?? '';
      return `${place} "${element?.innerText.replace(/\s+/g, ' ').slice(0, 60) ?? ''}"`;
    };
    new PerformanceObserver(list => {
      for (const {hadRecentInput, sources} of list.getEntries() as Shift[])
        for (const {node, previousRect: from, currentRect: to} of hadRecentInput ? [] : sources)
          // What has gone has moved nowhere.
          if (to.width > 0 && to.height > 0)
            moves.push({part: nameOf(node), by: `${from.x},${from.y} → ${to.x},${to.y}`});
    }).observe({type: 'layout-shift', buffered: true});
  });
