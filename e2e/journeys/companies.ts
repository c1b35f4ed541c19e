import {PAY} from '../customer';
import {haveInCart} from '../goods';
import type {Traveller} from '../journey';
import {journey} from '../journey';
import {haveSignedIn, signIn, signInHere} from '../sign-in';

/** A customer who buys only for himself so far. */
const LEV = '9260000022';
/** Also buys for two companies. */
const TIMUR = '9037654321';
const ALIYA = '9037654322';

const fillCart = async ({page, open}: Traveller) => {
  await open('/retailer/3');
  const more = page.getByRole('button', {name: /^Добавить .+: Томаты на ветке$/}).filter({visible: true});
  for (let i = 0; i < 8; i++) await more.first().click();
};

const press = ({page}: Pick<Traveller, 'page'>, name: string | RegExp) =>
  page.getByRole('button', {name}).filter({visible: true}).first().click();

const goToCheckout = async (traveller: Pick<Traveller, 'page' | 'open'>) => {
  await traveller.open('/cart');
  await press(traveller, /К оформлению/);
};

const seePayer = ({page}: Pick<Traveller, 'page'>, name: string) =>
  page
    .getByRole('button', {name: `Плательщик: ${name}. Изменить`})
    .first()
    .waitFor();

const choosePayer = async ({page}: Pick<Traveller, 'page'>, name: string) => {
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
const listPayers = async ({service}: Traveller) => {
  const requests = await service.requests('PATCH /orders/*/company');
  return requests.map(({query}) => query.company_id);
};

journey(
  'a customer registers a company by its INN, and this company pays for its first order',
  async traveller => {
    const {page, open, see, service, allowErrors} = traveller;
    allowErrors(/Failed to load resource/);
    await service.setClock('12:00');
    await signIn(traveller, LEV);
    await page.getByText(/^Заказы для.бизнеса$/).click();
    await press(traveller, 'Добавить компанию');

    // The INN as it is in documents, together with the KPP.
    await page.getByLabel('ИНН').fill('ИНН/КПП 0017702343/001701001');
    await see('ООО «Тихий двор»');

    // The company is registered, but the response is lost.
    await service.lost('POST /b2b/companies');
    await service.unreachable('GET /b2b/companies');
    await press(traveller, 'Добавить');
    await see(/второй не.появится/);
    await service.clearFaults();
    await press(traveller, 'Добавить');
    await see(/Теперь вы.покупаете для.компании: ООО «Тихий двор»/);

    await fillCart(traveller);
    await goToCheckout(traveller);
    await seePayer(traveller, 'ООО «Тихий двор»');
    await page.getByRole('button', {name: /^Плательщик: /}).click();
    const company = page.getByRole('radio', {name: 'ООО «Тихий двор»'});
    await company.first().waitFor();
    if ((await company.count()) !== 1) throw new Error('The company was registered twice');
    await company.click();
    await see('Новый счёт');
    await page.getByText('Карта •• 4410').click();
    await press(traveller, PAY);
    await see('Заказ оформлен');
    const payers = await listPayers(traveller);
    if (payers.length === 0 || payers.at(-1) === undefined)
      throw new Error('The order is the customer’s own');
    // If the customer leaves earlier, the order's screen opens first.
    await see('Состав заказа');
    // The URL changes a moment later, and would lead back from the next page.
    await page.waitForURL(/\/order\//);
    await open();
    await page.getByLabel('Профиль компании').waitFor();
  },
);

journey(
  'a customer chooses different payers in two tabs, and only the one on the screen pays',
  async traveller => {
    const {context, see, service, allowErrors} = traveller;
    allowErrors(/Failed to load resource/);
    await service.setClock('12:00');
    await signIn(traveller, TIMUR);
    await fillCart(traveller);
    await goToCheckout(traveller);
    await seePayer(traveller, 'Личный');

    const second = await context.newPage();
    const other = {page: second, open: async (address = '/') => void (await second.goto(address))};
    await goToCheckout(other);
    await choosePayer(other, 'ООО «Ровный горизонт»');
    await seePayer(other, 'ООО «Ровный горизонт»');
    while ((await listPayers(traveller)).at(-1) !== '501') await second.waitForTimeout(50);

    // The first tab still shows "Личный".
    await press(traveller, PAY);
    await see(/Теперь за.заказ платит ООО «Ровный горизонт»/);
    await seePayer(traveller, 'ООО «Ровный горизонт»');
    if ((await service.requests('POST /orders/*/completion')).length > 0)
      throw new Error('An order was placed');
    // A company pays by invoice, not with the card that was chosen for the customer.
    await service.slow('POST /orders/*/completion', 3000, {times: 1});
    await press(traveller, 'Заказать');

    // The payer changes again while the order is being placed.
    while ((await service.requests('POST /orders/*/completion')).length === 0)
      await second.waitForTimeout(50);
    await choosePayer(other, 'ИП Галеев Тимур Маратович');
    await see(/Теперь за.заказ платит ИП Галеев/);
    await seePayer(traveller, 'ИП Галеев Тимур Маратович');
    await press(traveller, 'Заказать');
    await see('Заказ оформлен');
  },
);

journey('the chosen company survives a restart and a failed request, but no sign-out', async traveller => {
  const {page, open, see, service, allowErrors} = traveller;
  allowErrors(/Failed to load resource/);
  await service.setClock('12:00');
  await signIn(traveller, TIMUR);
  await fillCart(traveller);
  await goToCheckout(traveller);
  await choosePayer(traveller, 'ИП Галеев Тимур Маратович');
  await seePayer(traveller, 'ИП Галеев Тимур Маратович');

  // A choice that the server refuses isn't shown.
  while ((await listPayers(traveller)).at(-1) !== '502') await page.waitForTimeout(50);
  await service.fail('PATCH /orders/*/company', 500, undefined, {times: 1});
  await choosePayer(traveller, 'Личный');
  await see(/Не.получилось сменить плательщика/);
  await seePayer(traveller, 'ИП Галеев Тимур Маратович');

  await open();
  await page.getByLabel('Профиль компании').waitFor();
  await goToCheckout(traveller);
  await seePayer(traveller, 'ИП Галеев Тимур Маратович');

  // The next customer of this phone has a company too, but hasn't chosen it yet.
  await service.fail('PATCH /orders/*/company', 401, undefined, {times: 1});
  await choosePayer(traveller, 'Личный');
  await see('Сеанс закончился. Войдите ещё раз');
  const profile = page.getByLabel('Профиль', {exact: true}).filter({visible: true}).first();
  await profile.click();
  await signInHere(traveller, ALIYA);
  await see(/^Переключиться на.компанию$/);
  await open();
  await profile.waitFor();
});

journey(
  'the payer chosen in the profile pays, even if the cart had another one before the restart',
  async traveller => {
    const {page, open, see, service} = traveller;
    await service.setClock('12:00');
    await haveSignedIn(traveller, TIMUR);
    await haveInCart(traveller, 'Томаты на ветке', 8);
    await goToCheckout(traveller);
    await choosePayer(traveller, 'ООО «Ровный горизонт»');
    await see('Новый счёт');
    while ((await listPayers(traveller)).at(-1) !== '501') await page.waitForTimeout(50);

    // Another phone knows the company only from the order. The company's invoice is preselected there too,
    // not the customer's card.
    await page.evaluate(() => localStorage.removeItem('b2b-core/selected-company'));
    await service.slow('GET /b2b/companies', 1500, {times: 1});
    await open('/checkout?store=301');
    await seePayer(traveller, 'ООО «Ровный горизонт»');
    await page.getByRole('radio', {name: /Новым счётом/, checked: true}).waitFor();

    await open('/profile');
    await page.getByText('Сменить профиль', {exact: true}).click();
    await page.getByRole('radio', {name: 'Личный'}).click();
    await see('Тимур Г.');
    await goToCheckout(traveller);
    await seePayer(traveller, 'Личный');
    await press(traveller, PAY);
    await see('Заказ оформлен');
    if ((await listPayers(traveller)).at(-1) !== undefined) throw new Error('The company pays');
  },
);
