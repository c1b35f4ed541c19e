import type {Request} from 'playwright-core';
import {ALL_STORES_BUTTON, MAIN_PAGE_TEXT} from '../home';
import {journey} from '../journey';
import {pauseInPage} from '../page-helpers';

const OFFLINE_MESSAGE = 'Нет соединения с интернетом';

journey(
  'a customer sees that the connection was lost, and everything loads once it is back',
  async customer => {
    const {context, open, page, see} = customer;
    const isCode = (request: Request) => request.url().includes('/assets/');
    let [requested, pending] = [0, 0];
    page.on('request', request => {
      if (!isCode(request)) return;
      requested += 1;
      pending += 1;
    });
    const onEnd = (request: Request) => {
      if (isCode(request)) pending -= 1;
    };
    page.on('requestfinished', onEnd).on('requestfailed', onEnd);
    await open();
    await see(MAIN_PAGE_TEXT);
    // The code of a store is preloaded part by part, but not that of the list of stores.
    for (let before = -1; before !== requested || pending > 0; ) {
      before = requested;
      await pauseInPage(page, 2000);
    }

    await context.setOffline(true);
    await see(OFFLINE_MESSAGE);
    await page.getByRole('button', {name: ALL_STORES_BUTTON}).click();
    await see('Экран не открылся');
    await page.goBack();
    await page.getByText('Экран не открылся').waitFor({state: 'hidden'});
    await page
      .getByTestId(/^Shelf/)
      .getByText('Капуста и Ко')
      .first()
      .click();
    await see('Не получилось загрузить каталог');

    // Everything must load without a press.
    await context.setOffline(false);
    await page.getByText(OFFLINE_MESSAGE).waitFor({state: 'hidden'});
    await page
      .getByRole('button', {name: /^Добавить в корзину/})
      .first()
      .waitFor();
    // Images of a covered screen load when it is visible again, and those further down when the customer
    // scrolls there.
    await page.waitForFunction(() =>
      [...document.images].every(
        picture =>
          picture.naturalWidth > 0 ||
          !picture.checkVisibility({visibilityProperty: true}) ||
          picture.getBoundingClientRect().top > innerHeight,
      ),
    );
  },
  {hasEmptyCache: true, hasReducedMotion: true},
);

journey(
  'a slow network isn’t reported as a lost connection',
  async ({open, page, see, service}) => {
    await service.delayRequest('*', 1500);
    // With reduced motion, the loader wouldn't move.
    await page.emulateMedia({reducedMotion: 'no-preference'});
    await open();
    const isTurning = await page.getByRole('progressbar').evaluate(async loader => {
      const {transform} = getComputedStyle(loader);
      while (loader.isConnected && getComputedStyle(loader).transform === transform)
        await new Promise(requestAnimationFrame);
      return loader.isConnected;
    });
    if (!isTurning) throw new Error("The loader doesn't turn");
    await see(MAIN_PAGE_TEXT);
    const isMessageShown = await page
      .getByText(OFFLINE_MESSAGE)
      .waitFor({timeout: 6000})
      .then(
        () => true,
        () => false,
      );
    if (isMessageShown) throw new Error('The app reports a lost connection, but the network is only slow');
  },
  {hasReducedMotion: true},
);
