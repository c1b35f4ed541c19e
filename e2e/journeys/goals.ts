import {customers} from '../../service/world/customers';
import {ANNA, enterByPhone, PAY} from '../customer';
import {journey} from '../journey';
import {customerOf, haveSignedIn, signIn, signInHere, signOutHere, whenCartFollows} from '../sign-in';

const HOUR = 60;
/** Has another set of goals, and no past with them. */
const LEV = customers.payer.phone;

journey('an order fills a goal, and what it brings lowers the next one', async traveller => {
  const {page, open, see, button, service, allowErrors} = traveller;
  allowErrors(/Failed to load resource/);
  const banner = page.getByTestId('GoalBanner.cabbage').filter({visible: true}).first();
  const sheet = page.getByTestId('GoalModal').first();
  const fillCart = async () => {
    await open('/retailer/3');
    for (const goods of [/^Добавить .+: Томаты на ветке$/, /^Добавить .+: Томаты сливовидные$/])
      for (let i = 0; i < 7; i++) await button(goods).click();
    await open('/cart');
    await button(/К оформлению/).click();
  };

  // A guest sees what could be reached, and takes it by signing in. The answer gets lost on its way.
  await open('/goals');
  await service.lost('POST /goals/*/select', {times: 1});
  await banner.getByRole('button', {name: /^Выбрать цель/}).click();
  await enterByPhone(customerOf(traveller), LEV);
  await banner.getByText('1\u00a0заказ').waitFor();
  await whenCartFollows(traveller);

  await fillCart();
  await page.getByText('Карта •• 4410').click();
  await button(PAY).click();
  await see('Приняли заказ');

  // It comes while the app is closed.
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
  'a goal that was taken elsewhere shows as it is, and none of it stays for the next customer',
  async traveller => {
    const {page, context, open, see, allowErrors} = traveller;
    allowErrors(/Failed to load resource/);
    const cabbage = 'GoalBanner.cabbage';
    const openSheet = async (at: typeof page) => {
      await at.goto('/');
      await at.getByTestId(cabbage).click();
      const sheet = at.getByTestId('GoalModal').first();
      await sheet.getByText('Выберите одну из целей').waitFor();
      return sheet;
    };

    await signIn(traveller, ANNA);
    const here = await openSheet(page);
    const other = await context.newPage();
    const there = await openSheet(other);
    await there.getByTestId('GoalVariant.cabbage-bonuses').click();
    await there.getByRole('button', {name: 'Выбрать цель'}).click();
    await there.getByRole('button', {name: 'За покупками'}).waitFor();
    await other.close();

    await here.getByRole('button', {name: 'Выбрать цель'}).click();
    await see('Вы\u00a0уже выбрали другую цель отсюда');
    await here.getByText('3\u00a0заказа от\u00a0700\u00a0₽ в\u00a0«Капусте и\u00a0Ко»').waitFor();
    await here.getByRole('button', {name: 'За покупками'}).click();

    // What was missed can go.
    const missed = page.getByTestId('GoalBanner.pets');
    await missed.scrollIntoViewIfNeeded();
    await missed.getByRole('button', {name: /^Скрыть/}).click();
    await missed.waitFor({state: 'hidden'});
    await open('/');
    await page.getByTestId(cabbage).waitFor();
    if (await missed.count()) throw new Error('A hidden goal is back');

    await open('/profile');
    await signOutHere(traveller);
    // The page says so at once, and the device is emptied meanwhile.
    await page.waitForFunction(() => !Object.keys(localStorage).some(key => key.includes('goals')));
    await signInHere(traveller, LEV);
    await open('/');
    await page
      .getByTestId(cabbage)
      .getByRole('button', {name: /^Выбрать цель/})
      .waitFor();
  },
);

journey('whoever wants a goal for bonuses joins the programme on the way, and has it', async traveller => {
  const {page, open, see} = traveller;
  await haveSignedIn(traveller, customers.company.phone);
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
