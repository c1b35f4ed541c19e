import {customers} from '../../service/world/customers';
import {PAY_BUTTON} from '../customer';
import {addToCart} from '../goods';
import type {BrowserCustomer} from '../journey';
import {journey} from '../journey';
import {holdRequests} from '../page-helpers';
import {openProfileSignedIn, prepareSession, signInFromProfile} from '../sign-in';

/** A customer who also buys for two companies. */
const TIMUR = customers.company.phone;
const ALIYA = customers.colleague.phone;

const fillCart = async ({page, open}: BrowserCustomer) => {
  await open('/retailer/3');
  const addButton = page
    .getByRole('button', {name: /^Добавить .+: Томаты на ветке$/})
    .filter({visible: true});
  for (let i = 0; i < 8; i++) await addButton.first().click();
};

const press = ({page}: Pick<BrowserCustomer, 'page'>, name: string | RegExp) =>
  page.getByRole('button', {name}).filter({visible: true}).first().click();

const goToCheckout = async (customer: Pick<BrowserCustomer, 'page' | 'open'>) => {
  await customer.open('/cart');
  await press(customer, /К оформлению/);
};

const seePayer = ({page}: Pick<BrowserCustomer, 'page'>, name: string) =>
  page
    .getByRole('button', {name: `Плательщик: ${name}. Изменить`})
    .first()
    .waitFor();

const choosePayer = async ({page}: Pick<BrowserCustomer, 'page'>, name: string) => {
  await page
    .getByRole('button', {name: /^Плательщик: /})
    .first()
    .click();
  await page.getByRole('radio', {name}).click();
};

/**
 * Returns the payers that were saved to orders, the oldest first: the id of a company, or `undefined` for the
 * customer.
 */
const listPayers = async ({service}: BrowserCustomer) => {
  const requests = await service.requests('PATCH /orders/*/company');
  return requests.map(({query}) => query.company_id);
};

journey(
  'a customer registers a company by its INN, and this company pays for its first order',
  async customer => {
    const {page, open, see, service} = customer;
    await service.setClock('12:00');
    await openProfileSignedIn(customer, customers.payer.phone);
    await page.getByText(/^Заказы для.бизнеса$/).click();
    await press(customer, 'Добавить компанию');

    // The INN as it is in documents, together with the KPP.
    await page.getByLabel('ИНН').fill('ИНН/КПП 0017702343/001701001');
    await see('ООО «Тихий двор»');

    // The company is registered, but the response is lost.
    await service.loseResponse('POST /b2b/companies');
    await service.unreachable('GET /b2b/companies');
    await press(customer, 'Добавить');
    await see(/второй не.появится/);
    await service.clearFaults();
    await press(customer, 'Добавить');
    await see(/Теперь вы.покупаете для.компании: ООО «Тихий двор»/);

    await fillCart(customer);
    await goToCheckout(customer);
    await seePayer(customer, 'ООО «Тихий двор»');
    await page.getByRole('button', {name: /^Плательщик: /}).click();
    const company = page.getByRole('radio', {name: 'ООО «Тихий двор»'});
    await company.first().waitFor();
    if ((await company.count()) !== 1) throw new Error('The company was registered twice, or not at all');
    await company.click();
    await see('Новый счёт');
    await page.getByText('Карта •• 4410').click();
    await press(customer, PAY_BUTTON);
    await see('Заказ оформлен');
    const payers = await listPayers(customer);
    if (payers.length === 0 || payers.at(-1) === undefined)
      throw new Error('The order was saved without the company as its payer');
    // If the customer leaves earlier, the order's screen opens first.
    await see('Состав заказа');
    // The URL changes a moment later, and would lead back from the next page.
    await page.waitForURL(/\/order\//);
    await open();
    await page.getByLabel('Профиль компании').waitFor();
  },
  {hasReducedMotion: true},
);

journey(
  'a customer chooses different payers in two tabs, and only the one on the screen pays',
  async customer => {
    const {page, context, see, service, allowErrors} = customer;
    allowErrors(/Failed to load resource/);
    await service.setClock('12:00');
    await openProfileSignedIn(customer, TIMUR);
    await fillCart(customer);
    await goToCheckout(customer);
    await seePayer(customer, 'Личный');

    const second = await context.newPage();
    const other = {page: second, open: async (address = '/') => void (await second.goto(address))};
    await goToCheckout(other);
    await choosePayer(other, 'ООО «Ровный горизонт»');
    await seePayer(other, 'ООО «Ровный горизонт»');
    while ((await listPayers(customer)).at(-1) !== '501') await second.waitForTimeout(50);

    // The first tab still shows "Личный".
    await press(customer, PAY_BUTTON);
    await see(/Теперь за.заказ платит ООО «Ровный горизонт»/);
    await seePayer(customer, 'ООО «Ровный горизонт»');
    if ((await service.requests('POST /orders/*/completion')).length > 0)
      throw new Error("The order was placed with a payer that this tab didn't show");
    // A company pays by invoice, not with the card that was chosen for the customer.
    const placeOrder = await holdRequests(page, '**/orders/*/completion*');
    await Promise.all([page.waitForRequest('**/orders/*/completion*'), press(customer, 'Заказать')]);

    // The payer changes again while the order is being placed.
    await choosePayer(other, 'ИП Галеев Тимур Маратович');
    while ((await listPayers(customer)).at(-1) !== '502') await second.waitForTimeout(50);
    placeOrder();
    await see(/Теперь за.заказ платит ИП Галеев/);
    await seePayer(customer, 'ИП Галеев Тимур Маратович');
    await press(customer, 'Заказать');
    await see('Заказ оформлен');
  },
  {hasReducedMotion: true},
);

journey(
  'the chosen company is kept after a restart and a failed request, but not after a sign-out',
  async customer => {
    const {page, open, see, service, allowErrors} = customer;
    allowErrors(/Failed to load resource/);
    await service.setClock('12:00');
    await openProfileSignedIn(customer, TIMUR);
    await fillCart(customer);
    await goToCheckout(customer);
    await choosePayer(customer, 'ИП Галеев Тимур Маратович');
    await seePayer(customer, 'ИП Галеев Тимур Маратович');

    // A choice that the server refuses isn't shown.
    while ((await listPayers(customer)).at(-1) !== '502') await page.waitForTimeout(50);
    await service.fail('PATCH /orders/*/company', 500, undefined, {times: 1});
    await choosePayer(customer, 'Личный');
    await see(/Не.получилось сменить плательщика/);
    await seePayer(customer, 'ИП Галеев Тимур Маратович');

    await open();
    await page.getByLabel('Профиль компании').waitFor();
    await goToCheckout(customer);
    await seePayer(customer, 'ИП Галеев Тимур Маратович');

    // The next customer of this phone has a company too, but hasn't chosen it yet.
    await service.fail('PATCH /orders/*/company', 401, undefined, {times: 1});
    await choosePayer(customer, 'Личный');
    await see('Сеанс закончился. Войдите ещё раз');
    const profile = page.getByLabel('Профиль', {exact: true}).filter({visible: true}).first();
    await profile.click();
    await signInFromProfile(customer, ALIYA);
    await see(/^Переключиться на.компанию$/);
    await open();
    await profile.waitFor();
  },
);

journey(
  'the payer chosen in the profile pays, even if the cart had another one before the restart',
  async customer => {
    const {page, open, see, service} = customer;
    await service.setClock('12:00');
    await prepareSession(customer, TIMUR);
    await addToCart(customer, 'Томаты на ветке', 8);
    await goToCheckout(customer);
    await choosePayer(customer, 'ООО «Ровный горизонт»');
    await see('Новый счёт');
    while ((await listPayers(customer)).at(-1) !== '501') await page.waitForTimeout(50);

    // Another phone knows the company only from the order. The company's invoice is preselected there too,
    // not the customer's card.
    await page.evaluate(() => localStorage.removeItem('b2b-core/selected-company'));
    await service.delayRequest('GET /b2b/companies', 1500, {times: 1});
    await open('/checkout?store=301');
    await seePayer(customer, 'ООО «Ровный горизонт»');
    await page.getByRole('radio', {name: /Новым счётом/, checked: true}).waitFor();

    await open('/profile');
    await page.getByText('Сменить профиль', {exact: true}).click();
    await page.getByRole('radio', {name: 'Личный'}).click();
    await see('Тимур Г.');
    await goToCheckout(customer);
    await seePayer(customer, 'Личный');
    await press(customer, PAY_BUTTON);
    await see('Заказ оформлен');
    if ((await listPayers(customer)).at(-1) !== undefined)
      throw new Error('The company pays, although the customer has chosen to pay personally');
  },
);
