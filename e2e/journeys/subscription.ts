import {customers} from '../../service/world/customers';
import {enterPhoneAndCode} from '../customer';
import {fillCart} from '../goods';
import {CART_KEY} from '../home';
import {journey} from '../journey';
import {returnToApp} from '../mobile-browser';
import {openProfileWithCart, toSharedCustomer, waitForCustomerCart} from '../sign-in';

/** Phone number of a customer with an ID at the bank and no subscription. */
const buyer = customers.company.phone;

journey('a customer buys the subscription, and then cancels it', async customer => {
  const {page, context, open, see, button, service} = customer;

  await openProfileWithCart(customer, buyer);
  // The benefits of the subscription, and how to buy it.
  await open('/olva_prime');
  await see('Одна подписка на всё');
  await service.fail('GET /external_partners/services/olva_prime/offer/v2', 500);
  await button('Оформить подписку').click();
  await see('Что-то пошло не так');
  await service.clearFaults();
  await button('Обновить').click();
  await see('Первые 30 дней бесплатно, затем 199 ₽ в месяц');
  await button(/Кино и\sсериалы/).click();
  await see('Премьеры сразу после проката');
  await button('Закрыть').click();

  // The bank refuses the payment, and nothing changes.
  await button('Попробовать бесплатно').click();
  await page.getByRole('button', {name: 'Банк откажет'}).click();
  await see('Попробуйте оформить подписку позже');
  await button('Попробовать бесплатно').click();
  await page.getByRole('button', {name: 'Оформить'}).click();
  await see('Подключили подписку');
  await button('Управлять подпиской').waitFor();
  // Only members of the bonus programme get its bonuses.
  await button(/^Вступить в\sбонусную программу/).click();
  await see('Начать копить');

  // The page shows the price, and after the bank's page was open, that the renewal is off.
  await open('/olva_prime');
  await see('199 ₽ в месяц');
  const [control] = await Promise.all([context.waitForEvent('page'), button('Управлять подпиской').click()]);
  await control.getByRole('button', {name: 'Отказаться от подписки'}).click();
  await control.getByRole('button', {name: 'Продлевать дальше'}).waitFor();
  await control.close();
  await returnToApp(page);
  await see('отключено');
});

journey(
  'a guest buys the subscription, and sees that a late payment is being processed',
  async customer => {
    const {page, context, open, see, service, allowErrors} = customer;
    allowErrors(/Failed to load resource/);
    const button = (name: string | RegExp, where = page) =>
      where.getByRole('button', {name}).filter({visible: true}).first();

    await open('/olva_prime_sale');
    await enterPhoneAndCode(toSharedCustomer(customer), buyer);
    await waitForCustomerCart(customer);
    await button('Попробовать бесплатно').waitFor();
    // Meanwhile the subscription is paid in another tab, and the bank's page is closed before it leads back.
    const other = await context.newPage();
    await other.goto('/olva_prime_sale');
    await button('Попробовать бесплатно', other).click();
    await other.getByRole('button', {name: 'Оплата дойдёт позже'}).waitFor();
    await fetch(other.url(), {
      method: 'POST',
      body: new URLSearchParams([...new URL(other.url()).searchParams, ['outcome', 'late']]),
      redirect: 'manual',
    });
    await other.close();

    // To prevent a second payment, the offer is replaced by the status of the first one, even after a restart.
    await button('Попробовать бесплатно').click();
    await see(/Надо немного подождать/);
    await open('/olva_prime_sale');
    await button('Проверить статус').click();
    await see('Несколько минут — и подписка заработает');
    await open('/profile');
    await see('Подключаем');
    // The subscription starts by itself, and the customer sees it when they return to the app.
    await service.moveClock(10);
    await page.evaluate(() => {
      const later = Date.now() + 2 * 60_000;
      Date.now = () => later;
    });
    await returnToApp(page);
    await see('Подключили подписку');
    await page.getByTestId('PrimeTile').getByText(/^До\s/).waitFor();
  },
  {hasReducedMotion: true},
);

journey(
  'a customer buys the subscription from the cart, and then returns to the cart',
  async customer => {
    const {page, open, see, service, allowErrors} = customer;
    allowErrors(/Failed to load resource/);
    const authorization = `Token token=${await service.createSession(buyer)}`;
    await fetch(`${service.address}/loyalties/olva_loyalty/registration`, {
      method: 'POST',
      headers: {'content-type': 'application/json', authorization},
      body: JSON.stringify({personal_agreement: true, advertising_agreement: false}),
    });
    await open('/');
    const cart = await page.evaluate(key => localStorage.getItem(key)!, CART_KEY);
    await fillCart(service.address, cart, {retailerId: 3, storeId: 301, count: 8});
    await openProfileWithCart(customer, buyer);
    await open('/cart');
    await page.getByText(/подпиской Vuzez бонусов вдвое больше/).click();
    const buy = page.getByRole('button', {name: 'Попробовать бесплатно'});
    await buy.click();
    await page.getByRole('button', {name: 'Банк откажет'}).click();
    await see('Попробуйте оформить подписку позже');
    await buy.click();
    await page.getByRole('button', {name: 'Оформить'}).click();
    await see('Подключили подписку');
    await see(/К оформлению/);
  },
  {hasReducedMotion: true},
);
