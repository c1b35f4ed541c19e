import {ALL_SHOPS, MAIN_PAGE} from '../home';
import {journey} from '../journey';

const NOTICE = 'Нет соединения с интернетом';

journey(
  'a customer sees that the connection was lost, and everything loads once it is back',
  async traveller => {
    const {allowErrors, context, open, page, see} = traveller;
    allowErrors(/Failed to load resource/);
    let lastCode = Date.now();
    page.on('requestfinished', request => {
      if (request.url().includes('/assets/')) lastCode = Date.now();
    });
    await open();
    await see(MAIN_PAGE);
    // The code of a store is preloaded part by part, but not that of the list of stores.
    while (Date.now() - lastCode < 2000) await page.waitForTimeout(100);

    await context.setOffline(true);
    await see(NOTICE);
    await page.getByRole('button', {name: ALL_SHOPS}).click();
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
    await page.getByText(NOTICE).waitFor({state: 'hidden'});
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
  {isCodeNew: true},
);

journey('a slow network isn’t reported as a lost connection', async ({open, page, see, service}) => {
  await service.slow('*', 1500);
  // With reduced motion, the loader wouldn't move.
  await page.emulateMedia({reducedMotion: 'no-preference'});
  await open();
  const getTurn = () => page.getByRole('progressbar').evaluate(loader => getComputedStyle(loader).transform);
  const turn = await getTurn();
  await page.waitForTimeout(100);
  if (turn === (await getTurn())) throw new Error('The loader stands still');
  await see(MAIN_PAGE);
  const isTold = await page
    .getByText(NOTICE)
    .waitFor({timeout: 6000})
    .then(
      () => true,
      () => false,
    );
  if (isTold) throw new Error('The customer was told of a lost connection');
});
