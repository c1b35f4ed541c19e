import type {Page} from 'playwright-core';

/** Helpers that find visible elements of a page. */
export const createPageHelpers = (page: Page) => {
  const button = (name: string | RegExp) => page.getByRole('button', {name}).filter({visible: true}).first();
  return {
    /** Waits until the text is visible. */
    see: (text: string | RegExp) => page.getByText(text).filter({visible: true}).first().waitFor(),
    /** The first visible button with the name. */
    button,
    /** Presses the first visible button with the name. */
    press: (name: string | RegExp) => button(name).click(),
  };
};

/** Returns the sum in a text that contains no other number. */
export const readSum = (text: string | null) => Number((text ?? '').replace(/[^\d,]/g, '').replace(',', '.'));

/**
 * Holds back the page's requests to this URL until the returned function is called. Unlike a delay, it also
 * works on a slow machine.
 */
export const holdRequests = async (page: Page, url: string | RegExp) => {
  let release = () => {};
  const released = new Promise<void>(resolve => {
    release = resolve;
  });
  await page.route(url, async route => {
    await released;
    await route.continue();
  });
  return release;
};

/**
 * Gives the app this much time, for example to save a draft. Unlike a pause outside of the page, it is long enough even if
 * the page stands still meanwhile, because the app's timers then start late.
 */
export const pauseInPage = (page: Page, ms: number) =>
  page.evaluate(async time => {
    for (let waited = 0; waited < time; waited += 50) await new Promise(done => setTimeout(done, 50));
  }, ms);

/** Returns the same customer, whose helpers now work on another page. */
export const switchPage = <Person extends object>(customer: Person, page: Page) => ({
  ...customer,
  page,
  ...createPageHelpers(page),
});

const CONTROLS = [
  'button',
  'link',
  'tab',
  'radio',
  'checkbox',
  'switch',
  'slider',
  'textbox',
  'searchbox',
] as const;

/** Finds controls without a name for screen readers. */
export const findUnnamedControls = async (page: Page): Promise<string[]> => {
  const found = CONTROLS.map(role =>
    page
      .getByRole(role, {name: /^$/})
      .evaluateAll(unnamed =>
        unnamed.filter(control => !control.closest('[inert]')).map(({outerHTML}) => outerHTML.slice(0, 200)),
      ),
  );
  return (await Promise.all(found))
    .flat()
    .map(
      control => `Screen readers can't name this control. Add a text or an accessibilityLabel: ${control}`,
    );
};
