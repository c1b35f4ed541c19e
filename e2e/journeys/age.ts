import {addToCart, choosePickup, HYPERMARKET, shareCart} from '../goods';
import {MAIN_PAGE_TEXT} from '../home';
import {journey} from '../journey';
import {prepareSession} from '../sign-in';
import {typeText} from '../type-text';

const CONFIRM = 'POST /age-confirmations';
const QUESTION = 'Вам уже есть 18?';

journey('a customer adds products for adults after one "yes", and a "no" changes nothing', async customer => {
  const {page, service, open, see} = customer;
  await service.setClock('12:00');
  const button = (name: string | RegExp) => page.getByRole('button', {name}).filter({visible: true});
  const waitUntilQuestionCloses = () => page.getByText(QUESTION).waitFor({state: 'detached'});
  const expectNoRequests = async () => {
    const sent = [...(await service.requests(CONFIRM)), ...(await service.requests('POST /carts/*/items/*'))];
    if (sent.length > 0)
      throw new Error(
        `The customer answered "no", but these requests were sent: ${sent.map(({path}) => path)}`,
      );
  };

  // A customer who answers "no" after following a link stays in the store, and isn't asked there again.
  await open('/retailer/1/category/22');
  await see(QUESTION);
  await button('Закрыть').last().click();
  await waitUntilQuestionCloses();
  await see('Готовая корзина');
  await expectNoRequests();

  // In a list, the close button, "back" and Escape all mean "no".
  await page.getByText('Найти в Телега').click();
  await typeText(page, 'энергетический');
  await page.keyboard.press('Enter');
  const add = button(/^Добавить в корзину: Напиток энергетический/).first();
  for (const decline of [
    () => button('Закрыть').last().click(),
    () => page.goBack(),
    () => page.keyboard.press('Escape'),
  ]) {
    await add.click();
    await see('Тогда сможем добавить в\u00a0корзину этот товар');
    await decline();
    await waitUntilQuestionCloses();
    await add.waitFor();
  }
  await expectNoRequests();

  // Two quick presses on "yes" add only one pack.
  await add.click();
  await button('Да').dblclick();
  await waitUntilQuestionCloses();
  await button(/^Добавить ещё: Напиток энергетический/).waitFor();
  await page.getByText('1 шт', {exact: true}).filter({visible: true}).waitFor();

  // The answer is stored on this device.
  await open('/retailer/1/category/22');
  await page.getByText('Игристое').filter({visible: true}).click();
  await page.getByTestId('ProductsList').filter({visible: true}).waitFor();
  await page.getByText(QUESTION).waitFor({state: 'detached'});
  if ((await service.requests(CONFIRM)).length !== 1)
    throw new Error('The confirmed age must be sent exactly once');
});

journey(
  'a link to a store for adults shows nothing of it until the customer answers "yes"',
  async customer => {
    const {page, open, see} = customer;
    const button = (name: string) =>
      page.getByRole('button', {name, exact: true}).filter({visible: true}).last();
    for (const link of ['/retailer/15?pickup=1502', '/home?retailer=15&pickup=1502']) {
      await open(link);
      await see(QUESTION);
      if (await page.getByText(/Красный погреб|Вино/).count())
        throw new Error(`${link} shows products for adults before the customer has confirmed their age`);
      await button('Закрыть').click();
      await see(MAIN_PAGE_TEXT);
    }
    await open('/retailer/15?pickup=1502');
    await button('Да').click();
    await see('Найти в Красный погреб');
  },
);

journey('a customer under age gets a shared cart without the products for adults', async customer => {
  const {page, service, open, see} = customer;
  await service.setClock('12:00');
  const button = (name: string | RegExp) => page.getByRole('button', {name}).filter({visible: true}).last();
  await open(await shareCart(service.address, 301, ['3-20130', '3-10001']));
  await see(QUESTION);
  // The image of the product in question is blurred.
  await page.locator('img[src*="-blur/"]').first().waitFor();
  await button('Закрыть').click();
  await see('Скрыли кое-что в корзине');
  await button('Добавить в свою').click();
  await button(/^К оформлению/).waitFor();
  await see('Томаты сливовидные');
  if (await page.getByText(/энергетический/).count())
    throw new Error('The cart contains the drink for adults');
});

journey('a customer confirms their age before the checkout, which then continues', async customer => {
  const {page, open, see} = customer;
  await prepareSession(customer);
  await choosePickup(customer, HYPERMARKET);
  await addToCart(customer, 'Вино красное сухое «Каменный виноградник»', 2, HYPERMARKET);
  await open(`/checkout?store=${HYPERMARKET.storeId}`);
  await see(QUESTION);
  await page.getByRole('button', {name: 'Да', exact: true}).filter({visible: true}).click();
  await see('Способ оплаты');
});
