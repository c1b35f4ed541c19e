import {customers} from '../../service/world/customers';
import type {Traveller} from '../journey';
import {journey} from '../journey';
import {signIn} from '../sign-in';

const button = ({page}: Traveller, name: string | RegExp) =>
  page.getByRole('button', {name}).filter({visible: true}).first();

const addTomatoes = async (traveller: Traveller, packs: number) => {
  await traveller.open('/retailer/3');
  for (let i = 0; i < packs; i++) await button(traveller, /^Добавить .+: Томаты на ветке$/).click();
};

journey('a customer learns what can be paid in parts, and pays an order so', async traveller => {
  const {page, open, see, service} = traveller;
  await service.setClock('12:00');
  await signIn(traveller);

  // A dear thing says it on its own page.
  await addTomatoes(traveller, 6);
  await open('/product/30113015');
  await button(traveller, /^Сегодня за 277\s₽/).click();
  await see('Заказ на 1 099 ₽');
  await button(traveller, 'Закрыть окно').click();

  // The cart tells what is missing.
  await open('/cart');
  await see(/^Добавьте товаров ещё на/);
  await button(traveller, 'Как работает оплата частями').click();
  await see('Подходит карта любого банка');
  await button(traveller, 'Понятно').click();
  await addTomatoes(traveller, 6);
  await open('/cart');
  await see(/^Этот заказ можно оплатить частями/);

  await button(traveller, /К оформлению/).click();
  await see('Можно оплатить частями');
  await see('6 января');
  await button(traveller, 'Как работает оплата частями').click();
  await page
    .getByTestId('MODAL_BNPL_INSTALLMENT_INFO')
    .getByRole('button', {name: 'Оплатить частями'})
    .click();
  await page
    .getByRole('radio', {name: /частями/})
    .and(page.locator('[aria-checked=true]'))
    .waitFor();
  await button(traveller, 'Оплатить частями').waitFor();
});

/** The bank's page, which opens in a tab of its own. */
const visitBank = async ({context}: Traveller, act: () => Promise<unknown>) => {
  const [bank] = await Promise.all([context.waitForEvent('page'), act()]);
  return bank;
};

journey('a customer sees a debt, and pays it with another card and a code', async traveller => {
  const {page, open, see, service} = traveller;
  await service.setClock('12:00');
  await signIn(traveller, customers.debtor.phone);

  // The next order would pay it too.
  await addTomatoes(traveller, 6);
  await open('/cart');
  await button(traveller, /К оформлению/).click();
  await page.getByTestId('CheckoutDebt').click();
  await see(/одна оплата закроет и\sдолг/);
  await button(traveller, 'Понятно').click();

  await open('/');
  await page.getByTestId('DebtBanner').click();
  await button(traveller, /^Оплатить 1 299/).click();
  await see(/^Банк не\sпровёл оплату/);

  const binding = await visitBank(traveller, () => button(traveller, 'Новая карта').click());
  await binding.getByLabel('Номер карты').fill('5100000000005536');
  await binding.getByLabel('Срок, ММ/ГГ').fill('12/30');
  await binding.getByLabel('CVC').fill('123');
  await binding.getByRole('button', {name: 'Привязать'}).click();
  await page.getByRole('radio', {name: /5536/}).and(page.locator('[aria-checked=true]')).waitFor();
  const confirming = await visitBank(traveller, () => button(traveller, /^Оплатить 1 299/).click());
  await confirming.getByLabel('Код').fill('1234');
  await confirming.getByRole('button', {name: 'Подтвердить'}).click();
  await see('Долг оплачен. Спасибо!');
  await page.getByTestId('DebtBanner').waitFor({state: 'hidden'});
  await open('/cart');
  await button(traveller, /К оформлению/).click();
  await see('Итого');
  if (await page.getByTestId('CheckoutDebt').isVisible()) throw new Error('The debt is asked for again');
});
