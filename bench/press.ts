import type {Browser, Locator, Page} from 'playwright-core';
import {timeUntilDrawn, traceTasks} from './trace';

const PATIENCE_MS = 15_000;

/** What stands in sight. */
export interface Content {
  views: number;
  texts: number;
  pictures: number;
}

/** Run in the page. */
const tools = () => {
  /** The page on top of all: the whole document where pages have no such name. */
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
 * Runs in the page: marks when the finger leaves the glass, the first frame in which another page says something, and the
 * one in which all that is awaited is in sight.
 */
const watchPress = (awaited: readonly string[]) => {
  const watched = new Promise<void>(resolve => {
    const begin = ({timeStamp}: Event) => {
      performance.mark('pressed', {startTime: timeStamp});
      const before = findTop();
      let isAnswered = false;
      const look = () => {
        const page = findTop();
        const isNext = page !== before;
        if (!isAnswered && isNext && page.textContent?.trim()) {
          isAnswered = true;
          performance.mark('answered');
        }
        // The page that is left may show the same kind of things. Where pages have no name there is but one.
        const isThere =
          (isNext || page === document.body) &&
          awaited.every(selector => [...page.querySelectorAll(selector)].some(isInSight));
        if (!isThere) return void requestAnimationFrame(look);
        performance.mark('in sight');
        setTimeout(resolve);
      };
      requestAnimationFrame(look);
    };
    document.addEventListener('pointerup', begin, {capture: true, once: true});
  });
  Object.assign(window, {watched});
};

/** Counts what the page on top shows. */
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

/** Of a press: until the page that it opens says whose it is, or until all that was awaited is in sight there. */
type Moment = 'answered' | 'in sight';

/** Presses, and waits for all that the selectors name. Gives a function that tells the milliseconds until a moment was drawn. */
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
        () => reject(new Error(`Not in sight after the press: ${awaited.join(', ')}`)),
        PATIENCE_MS,
      );
    });
    const seen = page.evaluate(() => (window as unknown as {watched: Promise<void>}).watched);
    await Promise.race([seen, late]).finally(() => clearTimeout(timer));
  });
  return moment => timeUntilDrawn(traced, 'pressed', moment);
};

/** Frames from a press until the first text with this test id has changed; 1 stands for the very next one. */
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
