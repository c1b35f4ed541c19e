import {waitForOrders} from '../customer';
import {type BrowserCustomer, journey} from '../journey';
import {returnToApp} from '../mobile-browser';
import {SEEN_SURVEYS} from '../seen-hints';
import {openProfileWithCart} from '../sign-in';

/** Nothing opens by itself above an active order, so all orders are delivered here. */
const signInWithoutActiveOrders = async (customer: BrowserCustomer) => {
  await openProfileWithCart(customer);
  await waitForOrders(customer.service);
  await customer.service.moveClock(3 * 24 * 60);
};

const SURVEY = 'Удобно ли у нас покупать?';
const BONUSES_HINT = /^Здесь всё про бонусы/;
const ACCRUALS_HINT = /^Теперь показываем/;

journey(
  'a customer answers a survey, and isn’t asked again',
  async customer => {
    const {page, context, open, see, service} = customer;
    const press = (text: string) =>
      page.getByText(text, {exact: true}).filter({visible: true}).first().click();
    const type = (text: string) =>
      page.getByRole('textbox').filter({visible: true}).last().pressSequentially(text);

    await signInWithoutActiveOrders(customer);
    await open();
    await see(SURVEY);
    const terms = context.waitForEvent('page');
    await press('условия обработки данных');
    await (await terms).waitForURL('**/legal/privacy');
    await (await terms).close();
    await press('Ответить');
    await press('Да');
    await press('Дальше');
    await press('4');
    await press('Дальше');
    // A number accepts only digits, and this date doesn't exist.
    await see('На сколько человек вы обычно покупаете?');
    await type('три 3');
    await press('Дальше');
    await see('Когда у вас ближайший семейный праздник?');
    await type('31022027');
    await see(/^Такой даты нет/);
    await press('Пропустить');
    await see('Чего вам не хватает?');
    await type('Тишины');
    await press('Отправить');
    await see('Спасибо за\u00a0ответы!');
    await press('Готово');

    const getAnswerRequests = () => service.requests('POST /surveys/101/complete');
    while ((await getAnswerRequests())[0]?.status !== 204) await page.waitForTimeout(50);
    const [{body} = {body: undefined}] = await getAnswerRequests();
    const {answers} = (typeof body === 'string' ? JSON.parse(body) : body) as {answers: {value?: string}[]};
    const typed = answers.flatMap(({value}) => value ?? []);
    if (typed.join() !== '3,Тишины')
      throw new Error(`The server received the wrong answers: ${JSON.stringify(answers)}`);

    // Now the hint that waits for the survey can appear.
    await open();
    await see(BONUSES_HINT);
    if (await page.getByText(SURVEY).isVisible()) throw new Error('The survey was shown a second time');
  },
  {hasUnseenHints: true, hasReducedMotion: true},
);

journey(
  'hints appear one at a time, each only once, and don’t block presses',
  async customer => {
    const {page, open, see} = customer;
    const hint = page.getByTestId('Onboarding');

    await signInWithoutActiveOrders(customer);
    await open();
    await see(SURVEY);
    await page.getByText('Не\u00a0сейчас').click();
    // After a survey no hint is shown until the customer returns to the app.
    await page.getByText(SURVEY).waitFor({state: 'hidden'});
    await returnToApp(page);
    await see(BONUSES_HINT);
    await page.getByText('Заказы', {exact: true}).filter({visible: true}).first().click();
    await see('История заказов');
    await hint.waitFor({state: 'hidden'});
    await returnToApp(page);
    await see(ACCRUALS_HINT);
    await page.getByText('Хорошо', {exact: true}).click();
    await hint.waitFor({state: 'hidden'});

    await open();
    await see('Популярные категории');
    await page.waitForTimeout(5000);
    if (await page.getByText(BONUSES_HINT).isVisible()) throw new Error('The hint was shown a second time');

    // A new section of the profile is marked until it is opened.
    await open('/profile');
    const mark = page.getByText('Новое', {exact: true});
    await mark.waitFor();
    await page.getByText('Возвраты', {exact: true}).click();
    await page.getByTestId('Refund').first().waitFor();
    await page.goBack();
    await see('Возвраты');
    await mark.waitFor({state: 'detached'});
  },
  {hasUnseenHints: true},
);

journey(
  'a hint that couldn’t be seen when it was due appears another time',
  async customer => {
    const {page, open, see} = customer;

    await signInWithoutActiveOrders(customer);
    await page.evaluate(item => localStorage.setItem(...item), SEEN_SURVEYS);
    await open('/orders');
    await see('История заказов');
    // The hint has requested its turn by now, and the order that it describes scrolls out of view.
    await page.evaluate(async () => {
      await new Promise(done => setTimeout(done, 1000));
      for (const view of document.querySelectorAll('*')) view.scrollTop += 3000;
    });
    await page.mouse.move(200, 500);
    for (const pause of [500, 5000]) {
      await page.mouse.wheel(0, 3000);
      await page.waitForTimeout(pause);
    }
    await open('/orders');
    await see(ACCRUALS_HINT);
    await open('/orders');
    await see('История заказов');
    await page.waitForTimeout(5000);
    if (await page.getByText(ACCRUALS_HINT).isVisible()) throw new Error('The hint was shown a second time');
  },
  {hasUnseenHints: true},
);

journey(
  'the cart shows a hint about sharing first, and one about search at the next visit',
  async ({page, open, see, button}) => {
    const [sharing, search] = [/^Поделитесь корзиной/, /^Ищите в.этом магазине/];
    const isShown = (text: RegExp) => page.getByText(text).isVisible();

    await open();
    await page.getByText('Капуста и Ко', {exact: true}).filter({visible: true}).first().click();
    await button(/^Добавить .*: Томаты/).click();
    await page.getByTestId('CartButton').filter({visible: true}).click();
    await see(sharing);
    await page.getByText(sharing).click();
    await page.getByText(sharing).waitFor({state: 'hidden'});
    if (await isShown(search)) throw new Error('Two hints were shown in one visit');

    await open('/cart');
    await see(search);
    if (await isShown(sharing)) throw new Error('The hint was shown a second time');
    // It disappears without a press, so it doesn't block what is below.
    await page.getByText(search).waitFor({state: 'hidden'});
  },
  {hasUnseenHints: true},
);

journey(
  'a store shows a hint about its loyalty card once, and its button leads to the form',
  async customer => {
    const {page, open, see} = customer;
    const CARD_HINT = /^Карта «Бодрого барсука» теперь здесь/;
    const openShop = async () => {
      await open();
      await page.getByText('Бодрый барсук', {exact: true}).filter({visible: true}).first().click();
    };

    await signInWithoutActiveOrders(customer);
    // If a survey were shown first, there would be no hint in the store.
    await page.evaluate(item => localStorage.setItem(...item), SEEN_SURVEYS);
    await openShop();
    await see(CARD_HINT);
    await page.getByRole('button', {name: 'Добавить карту'}).click();
    await page.getByLabel(/Номер карты/).waitFor();

    await openShop();
    await see('Готовая корзина');
    await page.waitForTimeout(3000);
    if (await page.getByText(CARD_HINT).isVisible())
      throw new Error('The hint about the store’s card was shown a second time');
  },
  {hasUnseenHints: true, hasReducedMotion: true},
);
