import {customers} from '../../service/world/customers';
import {ANNA, enterPhoneAndCode, PAY_BUTTON} from '../customer';
import {journey} from '../journey';
import {
  openProfileSignedIn,
  prepareSession,
  signInFromProfile,
  signOutFromProfile,
  toSharedCustomer,
  waitForCustomerCart,
} from '../sign-in';

const HOUR = 60;
/** A customer with other goals, who has completed none yet. */
const LEV = customers.payer.phone;

journey('a customer reaches a goal with an order, and pays less for the next one', async customer => {
  const {page, open, see, button, service} = customer;
  const banner = page.getByTestId('GoalBanner.cabbage').filter({visible: true}).first();
  const sheet = page.getByTestId('GoalModal').first();
  const fillCart = async () => {
    await open('/retailer/3');
    for (const goods of [/^Добавить .+: Томаты на ветке$/, /^Добавить .+: Томаты сливовидные$/])
      for (let i = 0; i < 7; i++) await button(goods).click();
    await open('/cart');
    await button(/К оформлению/).click();
  };

  // A guest sees the goals, and signs in to choose one. The response is lost.
  await open('/goals');
  await service.loseResponse('POST /goals/*/select', {times: 1});
  await banner.getByRole('button', {name: /^Выбрать цель/}).click();
  await enterPhoneAndCode(toSharedCustomer(customer), LEV);
  await banner.getByText('1\u00a0заказ').waitFor();
  await waitForCustomerCart(customer);

  await fillCart();
  await page.getByText('Карта •• 4410').click();
  await button(PAY_BUTTON).click();
  await see('Приняли заказ');

  // The order is delivered while the app is closed.
  await page.goto('about:blank');
  await service.moveClock(3 * HOUR);
  await open('/');
  await see('У вас новая награда!');
  await button('Перейти в Цели').click();
  await banner.getByText('Ура! Цель выполнена').waitFor();
  await banner.click();
  await sheet.getByText(/Промокод появится тут через сутки/).waitFor();

  await service.moveClock(24 * HOUR);
  await open('/goals');
  await banner.click();
  await sheet.getByText('Промокод ЦЕЛЬ300').click();
  await see('Промокод скопирован');
  await fillCart();
  await page.getByTestId('CheckoutPromocode').getByText('Промокод ЦЕЛЬ300').waitFor();
});

journey(
  'a goal that was chosen in another tab is shown, and the next customer doesn’t see it',
  async customer => {
    const {page, context, open, see, allowErrors} = customer;
    allowErrors(/Failed to load resource/);
    const cabbage = 'GoalBanner.cabbage';
    const openSheet = async (tab: typeof page) => {
      await tab.goto('/');
      await tab.getByTestId(cabbage).click();
      const sheet = tab.getByTestId('GoalModal').first();
      await sheet.getByText('Выберите одну из целей').waitFor();
      return sheet;
    };

    await openProfileSignedIn(customer, ANNA);
    const sheetHere = await openSheet(page);
    const other = await context.newPage();
    const sheetInOtherTab = await openSheet(other);
    await sheetInOtherTab.getByTestId('GoalVariant.cabbage-bonuses').click();
    await sheetInOtherTab.getByRole('button', {name: 'Выбрать цель'}).click();
    await sheetInOtherTab.getByRole('button', {name: 'За покупками'}).waitFor();
    await other.close();

    await sheetHere.getByRole('button', {name: 'Выбрать цель'}).click();
    await see('Вы\u00a0уже выбрали другую цель отсюда');
    await sheetHere.getByText('3\u00a0заказа от\u00a0700\u00a0₽ в\u00a0«Капусте и\u00a0Ко»').waitFor();
    await sheetHere.getByRole('button', {name: 'За покупками'}).click();

    // A missed goal can be hidden.
    const missed = page.getByTestId('GoalBanner.pets');
    await missed.scrollIntoViewIfNeeded();
    await missed.getByRole('button', {name: /^Скрыть/}).click();
    await missed.waitFor({state: 'hidden'});
    await open('/');
    await page.getByTestId(cabbage).waitFor();
    if (await missed.count()) throw new Error('The goal that the customer has hidden is visible again');

    await open('/profile');
    await signOutFromProfile(customer);
    // The screen changes at once, but the storage is cleared a moment later.
    await page.waitForFunction(() => !Object.keys(localStorage).some(key => key.includes('goals')));
    await signInFromProfile(customer, LEV);
    await open('/');
    await page
      .getByTestId(cabbage)
      .getByRole('button', {name: /^Выбрать цель/})
      .waitFor();
  },
  {hasReducedMotion: true},
);

journey('a customer joins the bonus programme to choose a goal, and gets that goal', async customer => {
  const {page, open, see} = customer;
  await prepareSession(customer, customers.company.phone);
  await open('/goals');
  await page.getByTestId('GoalsScreen').getByTestId('GoalBanner.telega').click();
  const sheet = page.getByTestId('GoalModal').first();
  await sheet.getByRole('button', {name: 'Выбрать цель'}).click();
  await see('Чтобы выбрать цель на месяц, войдите в бонусную программу');
  const form = page.getByTestId('OlvaLoyaltyRegistration').filter({visible: true});
  await form.getByRole('checkbox', {name: /Соглашаюсь/}).click();
  await form.getByRole('button', {name: 'Начать копить'}).click();
  await sheet.getByText('Ещё 3\u00a0заказа').waitFor();
  await sheet.getByRole('button', {name: 'За покупками'}).waitFor();
});
