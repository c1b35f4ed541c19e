import type {Browser, Locator, Page} from 'playwright-core';
import {timeUntilDrawn, traceTasks} from './trace';

const PRESS_TIMEOUT_MS = 15_000;

/** Number of visible elements by type. */
export interface Content {
  views: number;
  texts: number;
  pictures: number;
}

/** Runs in the page. */
const tools = () => {
  /** Returns the topmost screen, or the whole document if screens have no `page` class. */
  const findTop = (): Element => {
    const pages = document.getElementsByClassName('page');
    for (let i = pages.length - 1; i >= 0; i -= 1)
      if (!pages[i]!.closest('[inert], [aria-hidden], .page-covered')) return pages[i]!;
    return document.body;
  };
  const isInSight = (element: Element) => {
    const {left, right, top, bottom, height} = element.getBoundingClientRect();
    const [x, y] = [(left + right) / 2, (top + bottom) / 2];
    return height > 0 && x > 0 && x < innerWidth && y > 0 && y < innerHeight;
  };
  Object.assign(window, {findTop, isInSight});
};

declare const findTop: () => Element;
declare const isInSight: (element: Element) => boolean;

/**
 * Runs in the page: marks the press, the first frame in which a new screen shows text, and the frame in which
 * all awaited elements are visible.
 */
const watchPress = (awaited: readonly string[]) => {
  const watched = new Promise<void>(resolve => {
    const begin = () => {
      performance.mark('pressed');
      const before = findTop();
      let isAnswered = false;
      let isFrameRequested = false;
      // Each frame costs time, so only request one if something has changed.
      const requestLook = () => {
        if (!isFrameRequested) requestAnimationFrame(look);
        isFrameRequested = true;
      };
      const changes = new MutationObserver(requestLook);
      const look = () => {
        isFrameRequested = false;
        const page = findTop();
        const isNext = page !== before;
        if (!isAnswered && isNext && page.textContent?.trim()) {
          isAnswered = true;
          performance.mark('answered');
        }
        // The previous screen may contain the same elements, so only a new screen counts. In the bare app,
        // all screens are in the same document.
        const found = awaited.map(selector => [...page.querySelectorAll(selector)]);
        if (!(isNext || page === document.body) || found.some(({length}) => length === 0)) return;
        // The screen may still be moving.
        if (!found.every(elements => elements.some(isInSight))) return requestLook();
        changes.disconnect();
        performance.mark('in sight');
        setTimeout(resolve);
      };
      changes.observe(document, {subtree: true, childList: true, attributes: true, characterData: true});
      requestLook();
    };
    // The browser sends this event one to three frames after the finger has left the screen. The app can't
    // influence that, so it doesn't count.
    document.addEventListener('click', begin, {capture: true, once: true});
  });
  Object.assign(window, {watched});
};

/** Counts the visible elements of the topmost screen. */
export const countContent = async (page: Page): Promise<Content> => {
  await page.evaluate(tools);
  return page.evaluate(() => {
    const seen = [...findTop().querySelectorAll('*:not(svg *)')].filter(isInSight);
    const isText = (element: Element) =>
      [...element.childNodes].some(
        ({nodeType, nodeValue}) => nodeType === Node.TEXT_NODE && nodeValue?.trim(),
      );
    const texts = seen.filter(isText).length;
    const pictures = seen.filter(({tagName}) => tagName === 'IMG').length;
    return {views: seen.length - texts - pictures, texts, pictures};
  });
};

/**
 * Times after a press: "answered" when the new screen shows its first text, "in sight" when all awaited
 * elements are visible.
 */
type Moment = 'answered' | 'in sight';

/**
 * Presses the target and waits until all selectors are visible. Returns a function that gives the
 * milliseconds until a moment was drawn, as on a cheap phone.
 */
export const timePress = async (
  browser: Browser,
  page: Page,
  target: Locator,
  awaited: readonly string[],
): Promise<(moment: Moment) => number> => {
  await page.evaluate(tools);
  await page.evaluate(watchPress, awaited);
  const traced = await traceTasks(browser, page, async () => {
    await target.tap();
    let timer: NodeJS.Timeout | undefined;
    const late = new Promise((_, reject) => {
      timer = setTimeout(
        () =>
          reject(
            new Error(`Not visible ${PRESS_TIMEOUT_MS / 1000} s after the press: ${awaited.join(', ')}`),
          ),
        PRESS_TIMEOUT_MS,
      );
    });
    const seen = page.evaluate(() => (window as unknown as {watched: Promise<void>}).watched);
    await Promise.race([seen, late]).finally(() => clearTimeout(timer));
  });
  return moment => timeUntilDrawn(traced, 'pressed', moment);
};

/**
 * Returns the number of frames from a press until the first text with this test id changes. 1 is the next
 * frame.
 */
export const countFrames = async (page: Page, target: Locator, changing: string): Promise<number> => {
  await page.evaluate(id => {
    const read = () => document.querySelector(`[data-testid="${id}"]`)?.textContent;
    const counted = new Promise<number>(resolve => {
      const before = read();
      let frames = 0;
      const look = () => {
        frames += 1;
        if (read() === before) requestAnimationFrame(look);
        else resolve(frames);
      };
      document.addEventListener('click', () => requestAnimationFrame(look), {capture: true, once: true});
    });
    Object.assign(window, {counted});
  }, changing);
  await target.tap();
  return page.evaluate(() => (window as unknown as {counted: Promise<number>}).counted);
};
