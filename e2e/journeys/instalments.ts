import {customers} from '../../service/world/customers';
import type {BrowserCustomer} from '../journey';
import {journey} from '../journey';
import {openProfileSignedIn} from '../sign-in';

/** Adds so many packs of each product, and opens the cart. */
const order = async (customer: BrowserCustomer, packs: number, ...names: readonly string[]) => {
  await customer.open('/retailer/3');
  for (const name of names) {
    const plus = customer.button(new RegExp(`^Добавить .+: ${name}$`));
    for (let i = 0; i < packs; i++) await plus.click();
  }
  await customer.button(/^Перейти в корзину/).click();
};

journey(
  'a customer sees what an expensive product costs today if it is paid in instalments',
  async customer => {
    const {open, see, service} = customer;
    await service.setClock('12:00');
    await open('/product/30113015');
    await customer.button(/^Сегодня за 277\s₽/).click();
    await see('Заказ на 1 099 ₽');
    await customer.button('Купить').click();
    await see(/^2 кг$/);
  },
  {hasReducedMotion: true},
);

journey('a customer reads in the cart how instalments work, and chooses them', async customer => {
  const {page, see, service} = customer;
  const {date} = await service.setClock('12:00');
  const inDays = (days: number) =>
    new Date(Date.parse(date) + days * 86_400_000).toLocaleDateString('ru', {
      day: 'numeric',
      month: 'long',
      timeZone: 'UTC',
    });
  await page.clock.install();
  const passDay = async () => {
    await service.moveClock(24 * 60);
    await page.clock.fastForward('24:00:00');
  };
  await openProfileSignedIn(customer);
  await order(customer, 6, 'Томаты на ветке', 'Томаты сливовидные');
  await see(inDays(14));
  await passDay();
  await see(inDays(15));
  await customer.button('Как работает оплата частями').click();
  await see('Подходит карта любого банка');
  await customer.button('Понятно').click();

  await customer.button('Выбрать при оформлении').click();
  await page.getByTestId('CheckoutTotal').waitFor();
  await see(inDays(15));
  await customer.button('Как работает оплата частями').click();
  const explanation = page.getByTestId('MODAL_BNPL_INSTALLMENT_INFO');
  await explanation.getByRole('button', {name: 'Оплатить частями'}).click();
  await page
    .getByRole('radio', {name: /частями/})
    .and(page.locator('[aria-checked=true]'))
    .waitFor();
  await customer.button('Оплатить частями').waitFor();

  await passDay();
  await see(inDays(16));
});

journey(
  'a customer pays a debt with the next order, and a double press doesn’t place it by mistake',
  async customer => {
    const {page, see, service} = customer;
    await service.setClock('12:00');
    await openProfileSignedIn(customer, customers.debtor.phone);
    await order(customer, 6, 'Томаты на ветке');
    await customer.button(/К оформлению/).click();
    await page.getByTestId('CheckoutDebt').click();
    await see(/одна оплата закроет и\sдолг/);
    // The order button is right below.
    await customer.button('Понятно').dblclick();
    await customer.button('Как работает оплата частями').click();
    await see('Подходит карта любого банка');
    if ((await service.requests('POST /orders/*')).length > 0)
      throw new Error(
        'A double press on the button of the bottom sheet has also pressed the order button below it',
      );

    // The order's screen shows what was charged.
    await page.goBack();
    await page.getByText('По QR-коду').click();
    await customer.button('Понятно').click();
    const total = await page.getByTestId('CheckoutTotal').innerText();
    await customer.button('Оплатить').click();
    const costs = page.getByTestId('OrderCosts');
    await costs.getByText('Долг за прошлый заказ').waitFor();
    await costs.getByText(total.split('\n').at(-1)!, {exact: true}).waitFor();
  },
  {hasReducedMotion: true},
);

/** Returns the bank's page, which opens in its own tab. */
const openBankPage = async ({context}: BrowserCustomer, pressButton: () => Promise<unknown>) => {
  const [bank] = await Promise.all([context.waitForEvent('page'), pressButton()]);
  return bank;
};

journey(
  'a customer pays a debt with another card and confirms it with a code',
  async customer => {
    const {page, see, service} = customer;
    await service.setClock('12:00');
    await openProfileSignedIn(customer, customers.debtor.phone);
    await customer.button('Вернуться на главную страницу').click();
    await page.getByTestId('DebtBanner').click();
    await customer.button(/^Оплатить \d/).click();
    await see(/^Банк не\sпровёл оплату/);

    // A page that was left open may be invalid by now, so the next one is new.
    await openBankPage(customer, () => customer.button('Новая карта').click());
    const binding = await openBankPage(customer, () => customer.button('Открыть ещё раз').click());
    if ((await service.requests('POST /credit_cards/session')).length !== 2)
      throw new Error('The second press must request a new page of the bank');
    await binding.getByLabel('Номер карты').fill('5100000000005536');
    await binding.getByLabel('Срок, ММ/ГГ').fill('12/30');
    await binding.getByLabel('CVC').fill('123');
    await binding.getByRole('button', {name: 'Привязать'}).click();
    await page.getByRole('radio', {name: /5536/}).and(page.locator('[aria-checked=true]')).waitFor();
    const confirming = await openBankPage(customer, () => customer.button(/^Оплатить \d/).click());
    await confirming.getByLabel('Код').fill('1234');
    await confirming.getByRole('button', {name: 'Подтвердить'}).click();
    await see('Долг оплачен. Спасибо!');
    await page.getByTestId('DebtBanner').waitFor({state: 'hidden'});
  },
  {hasReducedMotion: true},
);
