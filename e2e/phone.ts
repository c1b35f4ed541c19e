import type {Browser, BrowserContextOptions} from 'playwright-core';

const phone = {
  viewport: {width: 390, height: 844},
  hasTouch: true,
  isMobile: true,
  deviceScaleFactor: 2,
  locale: 'ru-RU',
  timezoneId: 'Europe/Moscow',
};

/** A new phone in a customer's hand, with nothing stored on it. */
export const takePhone = async (browser: Browser, options: BrowserContextOptions = {}) => {
  const context = await browser.newContext({...phone, ...options});
  context.setDefaultTimeout(10_000);
  // Functions that tests send into the page carry this helper of the TypeScript runner's.
  await context.addInitScript({content: 'globalThis.__name = value => value'});
  return context;
};
