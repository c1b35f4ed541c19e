import {chooseAddress, MAIN_PAGE} from '../home';
import {journey} from '../journey';
import {signInHere} from '../sign-in';

const KEPT = '@varud/cachedCart_v2';

journey(
  'a chosen address outlives a restart, a lost network and a sign-in, but not a sign-out',
  async traveller => {
    const {open, page, see, service, allowErrors} = traveller;
    allowErrors(/Failed to load resource/);
    const keptAddress = () =>
      page.evaluate(key => JSON.parse(localStorage.getItem(key) ?? '{"cart":null}').cart?.address, KEPT);

    // A link can wait until it is known where to.
    await open('/profile');
    await see('Куда доставить?');
    await service.fail('POST /carts', 500, undefined, {times: 1});
    await chooseAddress(page, 'пушкина 10', 'улица Пушкина 10');
    await see(/Не\sполучилось сохранить адрес/);
    await page.getByText('Доставить сюда').click();
    await see('История заказов');

    await service.unreachable('/carts/*');
    await open();
    await see(MAIN_PAGE);
    await service.clearFaults();

    await page.getByRole('button', {name: 'Профиль'}).click();
    await signInHere(traveller);
    await see('Анна С.');
    // The account's cart went to улица Баумана.
    await page.waitForFunction(key => {
      const {cart} = JSON.parse(localStorage.getItem(key) ?? '{}');
      return cart?.isAnonymousCart === false && cart.address?.street === 'улица Пушкина';
    }, KEPT);
    await open();
    await see(MAIN_PAGE);
    if ((await keptAddress())?.street !== 'улица Пушкина')
      throw new Error(`The cart goes to ${JSON.stringify(await keptAddress())}`);

    await page.getByRole('button', {name: 'Профиль'}).click();
    await page.getByText('Выйти').click();
    await page.getByRole('alertdialog').getByText('Выйти', {exact: true}).click();
    await see('Войти');
    await page.getByRole('button', {name: 'Вернуться на главную страницу'}).click();
    await see(MAIN_PAGE);
    if (await keptAddress())
      throw new Error('The address of the customer who has left is still on the device');
    await open();
    await see('Куда доставить?');
  },
  {isNewcomer: true},
);

journey(
  'address and goods lie in an order while the cart service is switched off',
  async ({open, page, see, service}) => {
    await service.setFlags({is_cart_service_enabled: '0'});
    await open();
    await chooseAddress(page);
    await see(MAIN_PAGE);
    const card = page.getByTestId(/^Goods\.\d+$/).nth(1);
    const plus = card.getByRole('button', {name: /^Добавить/});
    await plus.click();
    await plus.click();
    await plus.click();
    await card.getByText('3 шт').waitFor();
    await card.getByRole('button', {name: /^Убрать/}).click();
    // The last press may be a request of its own.
    while ((await service.requests('PUT /line_items/*')).length === 0) await page.waitForTimeout(50);
    await page.waitForTimeout(1000);
    await open();
    await see(MAIN_PAGE);
    await card.getByText('2 шт').waitFor();
    if ((await service.requests('/carts/*')).length > 0) throw new Error('The cart service was asked');

    // All of an order goes one way: the cart asks which.
    await open('/cart');
    await page.getByRole('tab', {name: 'Самовывоз'}).filter({visible: true}).click();
    await page.getByLabel(/^Самовывоз: /).waitFor();
  },
  {isNewcomer: true},
);

journey('who signs in elsewhere in the browser isn’t asked for an address any more', async traveller => {
  const {context, open, page, see} = traveller;
  await open('/profile');
  await see('Войти');
  await page.evaluate(key => localStorage.removeItem(key), KEPT);
  const waiting = await context.newPage();
  await waiting.goto('/');
  await waiting.getByText('Куда доставить?').waitFor();
  await signInHere(traveller);
  await see('Анна С.');
  await waiting.getByText(MAIN_PAGE).first().waitFor();
});
