import {customers} from '../../service/world/customers';
import type {BrowserCustomer} from '../journey';
import {journey} from '../journey';
import {returnToApp} from '../mobile-browser';
import {SEEN_SURVEYS} from '../seen-hints';
import {openProfileSignedIn, openProfileWithCart, signInFromProfile, signOutFromProfile} from '../sign-in';

/**
 * A customer who buys for two companies: the main representative of the first one, and the only one of the
 * second.
 */
const TIMUR = customers.company.phone;
/** Another representative of the first of these companies. */
const ALIYA = customers.colleague.phone;
/** A customer whom the app asks whether she buys for a company. */
const ZOYA = customers.shopkeeper.phone;
const HORIZON = 'ООО «Ровный горизонт»';

const press = ({page}: Pick<BrowserCustomer, 'page'>, name: string) =>
  page.getByText(name, {exact: true}).filter({visible: true}).last().click();

const chooseCompany = async (customer: BrowserCustomer, name: string) => {
  await press(customer, 'Переключиться на\u00a0компанию');
  await customer.page.getByRole('radio', {name}).click();
};

journey(
  'a main representative leaves a company only after choosing a successor',
  async customer => {
    const {page, see, service, allowErrors} = customer;
    allowErrors(/Failed to load resource/);
    await openProfileSignedIn(customer, TIMUR);
    await chooseCompany(customer, HORIZON);
    await see('Ровный горизонт');
    await page.getByTestId('B2BBalance_sum').getByText('12 480').waitFor();

    await press(customer, 'Покинуть компанию');
    await press(customer, 'Да');
    await page.getByLabel('Найти представителя').fill('гро');
    await press(customer, 'Громов Пётр Андреевич');
    // The successor is appointed, but leaving fails, and so does the request that checks it.
    await service.unreachable('DELETE /b2b/companies/*/representatives');
    await service.unreachable('GET /b2b/companies');
    await press(customer, 'Подтвердить');
    await see(/^Что-то пошло не.так/);
    await see(/^Новый главный представитель.— Громов/);
    await service.clearFaults();
    await service.loseResponse('DELETE /b2b/companies/*/representatives');
    await press(customer, 'Да');
    await see('Вы\u00a0покинули компанию');
    await see(/^Новый главный представитель.— Громов/);
    const appointments = await service.requests('PATCH /b2b/companies/*/representatives/*');
    if (appointments.length !== 1)
      throw new Error(`The successor was appointed ${appointments.length} times instead of once`);

    await press(customer, 'Хорошо');
    await see('Тимур Г.');
    await press(customer, 'Переключиться на\u00a0компанию');
    await page.getByRole('radio', {name: /Галеев/}).waitFor();
    if (await page.getByRole('radio', {name: HORIZON}).isVisible())
      throw new Error('The customer has left the company, but it is still in the list');
    await page.getByRole('radio', {name: /Галеев/}).click();

    // Another customer signs in on this phone.
    await see('Ландышева Майя Антоновна');
    await signOutFromProfile(customer);
    await signInFromProfile(customer, customers.payer.phone);
    await see('Лев К.');
    if (await page.getByText(/Галеев/).isVisible())
      throw new Error('The profile shows the company of the previous customer');
  },
  {hasReducedMotion: true},
);

journey(
  'a company that the customer has left on another phone disappears when it is next requested',
  async customer => {
    const {page, open, see, service, allowErrors} = customer;
    allowErrors(/Failed to load resource/);
    await openProfileSignedIn(customer, ALIYA);
    await chooseCompany(customer, HORIZON);
    await see('Ровный горизонт');
    await press(customer, 'Документы и акты');
    await see('Заказанные документы');

    const response = await fetch(`${service.address}/b2b/companies/501/representatives`, {
      method: 'DELETE',
      headers: {authorization: `Token token=${await service.createSession(ALIYA)}`},
    });
    if (!response.ok)
      throw new Error(`The local service didn't remove her from the company: ${await response.text()}`);
    await press(customer, 'Заказанные документы');
    await see(/^Компания вам больше не.доступна/);
    await see('Алия Н.');
    await Promise.all([page.waitForResponse(/\/b2b\/companies$/), open()]);
    await page.getByLabel('Профиль', {exact: true}).first().waitFor();
    await page.waitForTimeout(500);
    if (await page.getByText(/^Компания вам больше/).isVisible())
      throw new Error('The message about the removed company was shown a second time');
  },
  {hasReducedMotion: true},
);

journey(
  'a customer who buys for a business is asked once, adds it and gets a tour of its profile',
  async customer => {
    const {page, open, see} = customer;
    await openProfileWithCart(customer, ZOYA);
    await page.evaluate(item => localStorage.setItem(...item), SEEN_SURVEYS);
    await open();
    await see('Закупаете для\u00a0бизнеса?');
    await press(customer, 'Да, для бизнеса');
    await page.getByLabel('ИНН').fill('0017702343');
    await see('ООО «Тихий двор»');
    await press(customer, 'Добавить');
    await see(/Теперь вы.покупаете для.компании/);

    // The app opens no second bottom sheet by itself until she returns to it.
    await open('/profile');
    await press(customer, 'Не нужно');
    await page.getByText('Не нужно', {exact: true}).waitFor({state: 'hidden'});
    await returnToApp(page);
    const hint = page.getByTestId(/^B2BProfileTour-/);
    await hint.getByText('Это профиль компании').waitFor();
    // If she leaves before the end of the tour, it starts again next time.
    await hint.getByText('Дальше', {exact: true}).click();
    await hint.getByText('Дальше', {exact: true}).waitFor();
    await open('/profile');
    await hint.getByText('Это профиль компании').waitFor();
    for (const _ of [1, 2]) await hint.getByText('Дальше', {exact: true}).click();
    // Parts that load late may scroll the page, but must not move the button away from the finger.
    await page.getByTestId('B2BProfileTour-BALANCE').getByText('Дальше', {exact: true}).hover();
    await page.mouse.down();
    await page.evaluate(() => {
      for (const view of document.querySelectorAll('*')) view.scrollTop += 60;
    });
    await page.waitForTimeout(400);
    await page.mouse.up();
    // The company has no manager, so the tour ends one step earlier.
    await hint.getByText('Понятно', {exact: true}).click();
    await hint.waitFor({state: 'hidden'});

    await open('/profile');
    await see('Тихий двор');
    await page.waitForTimeout(5000);
    if (await hint.isVisible())
      throw new Error('The tour started again although the customer has finished it');
    await open();
    await see('Популярные категории');
    await page.waitForTimeout(5000);
    if (await page.getByText(/^Закупаете для/).isVisible())
      throw new Error('The app asks again whether the customer buys for a business');
  },
  {hasUnseenHints: true, hasReducedMotion: true},
);
