import {MAIN_PAGE_TEXT} from '../home';
import {journey} from '../journey';
import {placeOrder} from '../place-order';
import {openProfileSignedIn, prepareSession, signOutFromProfile} from '../sign-in';

journey(
  'a customer follows an order on the main page, and then finds it in the history',
  async customer => {
    const {page, open, see, button, service, allowErrors} = customer;
    allowErrors(/Failed to load resource/);
    const history = page.getByTestId('OrdersList');

    await placeOrder(customer);

    // The card on the main page shows the status of the order, and a press opens the order.
    await open('/');
    const card = button(/^Статус заказа — .+Капуста и Ко/);
    await card.click();
    await page.getByTestId('OrderScreen').waitFor();
    await page.goBack();

    // In the history it is the first one. The others load page by page.
    await button('Заказы').click();
    await history.getByRole('button').first().waitFor();
    const first = await history.getByRole('button').first().getAttribute('aria-label');
    if (!first?.startsWith('Заказ из капуста и ко. Статус'))
      throw new Error(`The newest order isn't at the top of the history. The first one is: ${first}`);
    await button(/^Заказ из .+Статус — Доставлен/).click();
    await page.getByTestId('OrderScreen').waitFor();
    await page.goBack();

    // The order is delivered: its card asks for a rating, and the history shows the new status.
    await service.setClock('20:00');
    await open('/orders');
    await button(/^Заказ из капуста и ко\. Статус — Доставлен\. Дата - сегодня/).waitFor();
    await open('/');
    await see(MAIN_PAGE_TEXT);
    await see('Как вам заказ?');
    await page.getByTestId(/^ActiveOrderWidget/).waitFor({state: 'hidden'});
  },
  {hasReducedMotion: true},
);

journey(
  'a long order history loads page by page on a bad network, and disappears after sign-out',
  async customer => {
    const {page, open, see, service, allowErrors} = customer;
    allowErrors(/Failed to load resource/);
    await openProfileSignedIn(customer);
    await page.getByText('История заказов').click();
    await see('Отменён');

    // If the next page doesn't load, the list says so once, and loads it after a press.
    await service.unreachable('GET /post-ordering/shipments');
    const scrollTo = async (text: string | RegExp) => {
      await page.getByTestId('OrdersList').hover();
      while (!(await page.getByText(text).first().isVisible())) await page.mouse.wheel(0, 500);
    };
    await scrollTo('Дальше не\u00a0загрузилось');
    await service.clearFaults();
    await page.getByText('Обновить').filter({visible: true}).click();
    await page.getByText('Дальше не\u00a0загрузилось').waitFor({state: 'hidden'});
    await scrollTo(/\s2022$/);

    // The next customer of the phone sees no cards of these orders.
    await open();
    await page
      .getByTestId(/^ActiveOrderWidget/)
      .first()
      .waitFor();
    await page.getByRole('button', {name: 'Профиль'}).click();
    await signOutFromProfile(customer);
    await page
      .getByTestId(/^ActiveOrderWidget/)
      .first()
      .waitFor({state: 'detached'});
    await page.getByRole('button', {name: 'Вернуться на главную страницу'}).click();
    await see(MAIN_PAGE_TEXT);
    await page
      .getByTestId(/^ActiveOrderWidget/)
      .first()
      .waitFor({state: 'hidden'});
  },
);

journey('the open history shows the new status of an order', async customer => {
  const {page, open, service, button} = customer;
  await prepareSession(customer);
  await page.clock.install();
  await open('/orders');
  await button(/^Заказ из тётушка лапша\. Статус — Приедет/).waitFor();
  await service.moveClock(60);
  await page.clock.fastForward('00:30');
  await button(/^Заказ из тётушка лапша\. Статус — Доставлен\. Дата - сегодня/).waitFor();
});

journey(
  'when the server ends the session, the open order is closed',
  async customer => {
    const {page, open, see, service, allowErrors} = customer;
    allowErrors(/401/);
    await prepareSession(customer);
    await open('/orders');
    await page
      .getByTestId('OrdersList')
      .getByRole('button', {name: /Статус — Приняли/})
      .click();
    await page.getByTestId('OrderScreen').waitFor();
    await service.fail('GET /shipments/*', 401);
    await page.getByText(/позици/).click();
    await see('Сеанс закончился. Войдите ещё раз');
    await see(MAIN_PAGE_TEXT);
    await page.getByTestId('OrderScreen').waitFor({state: 'detached'});
    if (await page.getByTestId(/^ActiveOrderWidget/).count())
      throw new Error('A guest sees the order cards of the previous customer');
  },
  {hasReducedMotion: true},
);
