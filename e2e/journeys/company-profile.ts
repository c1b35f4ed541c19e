import type {Traveller} from '../journey';
import {journey} from '../journey';
import {comeBack} from '../phone';
import {SEEN_SURVEYS} from '../seen';
import {signIn, signInHere, signInWithCart, signOutHere} from '../sign-in';

/** Buys for two companies: the main representative of the first one, and the only one of the second. */
const TIMUR = '9037654321';
/** Buys for the first of these companies too. */
const ALIYA = '9037654322';
/** The app asks her whether she buys for a company. */
const ZOYA = '9260000077';
const LEV = '9260000022';

const HORIZON = 'ООО «Ровный горизонт»';

const press = ({page}: Pick<Traveller, 'page'>, name: string) =>
  page.getByText(name, {exact: true}).filter({visible: true}).last().click();

const chooseCompany = async (traveller: Traveller, name: string) => {
  await press(traveller, 'Переключиться на\u00a0компанию');
  await traveller.page.getByRole('radio', {name}).click();
};

journey('a main representative leaves a company only after choosing a successor', async traveller => {
  const {page, see, service, allowErrors} = traveller;
  allowErrors(/Failed to load resource/);
  await signIn(traveller, TIMUR);
  await chooseCompany(traveller, HORIZON);
  await see('Ровный горизонт');
  await page.getByTestId('B2BBalance_sum').getByText('12 480').waitFor();

  await press(traveller, 'Покинуть компанию');
  await press(traveller, 'Да');
  await page.getByLabel('Найти представителя').fill('гро');
  await press(traveller, 'Громов Пётр Андреевич');
  // The successor is appointed, but leaving fails, and so does the request that checks it.
  await service.unreachable('DELETE /b2b/companies/*/representatives');
  await service.unreachable('GET /b2b/companies');
  await press(traveller, 'Подтвердить');
  await see(/^Что-то пошло не.так/);
  await see(/^Новый главный представитель.— Громов/);
  await service.clearFaults();
  await service.lost('DELETE /b2b/companies/*/representatives');
  await press(traveller, 'Да');
  await see('Вы\u00a0покинули компанию');
  await see(/^Новый главный представитель.— Громов/);
  const appointments = await service.requests('PATCH /b2b/companies/*/representatives/*');
  if (appointments.length !== 1) throw new Error(`${appointments.length} appointments`);

  await press(traveller, 'Хорошо');
  await see('Тимур Г.');
  await press(traveller, 'Переключиться на\u00a0компанию');
  await page.getByRole('radio', {name: /Галеев/}).waitFor();
  if (await page.getByRole('radio', {name: HORIZON}).isVisible())
    throw new Error('The company is still there');
  await page.getByRole('radio', {name: /Галеев/}).click();

  // Another customer signs in on this phone.
  await see('Ландышева Майя Антоновна');
  await signOutHere(traveller);
  await signInHere(traveller, LEV);
  await see('Лев К.');
  if (await page.getByText(/Галеев/).isVisible()) throw new Error('The former customer’s company shows');
});

journey(
  'a company that the customer has left on another phone disappears when it is next requested',
  async traveller => {
    const {page, open, see, service, allowErrors} = traveller;
    allowErrors(/Failed to load resource/);
    await signIn(traveller, ALIYA);
    await chooseCompany(traveller, HORIZON);
    await see('Ровный горизонт');
    await press(traveller, 'Документы и акты');
    await see('Заказанные документы');

    const left = await fetch(`${service.address}/b2b/companies/501/representatives`, {
      method: 'DELETE',
      headers: {authorization: `Token token=${await service.openSession(ALIYA)}`},
    });
    if (!left.ok) throw new Error(`She is still there: ${await left.text()}`);
    await press(traveller, 'Заказанные документы');
    await see(/^Компания вам больше не.доступна/);
    await see('Алия Н.');
    await open();
    await page.getByLabel('Профиль', {exact: true}).first().waitFor();
    if (await page.getByText(/^Компания вам больше/).isVisible()) throw new Error('It is said twice');
  },
);

journey(
  'a customer who buys for a business is asked once, adds it and gets a tour of its profile',
  async traveller => {
    const {page, open, see} = traveller;
    await signInWithCart(traveller, ZOYA);
    await page.evaluate(item => localStorage.setItem(...item), SEEN_SURVEYS);
    await open();
    await see('Закупаете для\u00a0бизнеса?');
    await press(traveller, 'Да, для бизнеса');
    await page.getByLabel('ИНН').fill('0017702343');
    await see('ООО «Тихий двор»');
    await press(traveller, 'Добавить');
    await see(/Теперь вы.покупаете для.компании/);

    // The app opens no second bottom sheet by itself until she returns to it.
    await open('/profile');
    await press(traveller, 'Не нужно');
    await page.getByText('Не нужно', {exact: true}).waitFor({state: 'hidden'});
    await comeBack(page);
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
    if (await hint.isVisible()) throw new Error('The tour has begun anew');
    await open();
    await see('Популярные категории');
    if (await page.getByText(/^Закупаете для/).isVisible()) throw new Error('She is asked again');
  },
  {areHintsNew: true},
);
