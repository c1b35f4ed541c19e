import {addToCart} from '../goods';
import {journey} from '../journey';
import {prepareSession} from '../sign-in';

const CHANGE_CART = 'POST /carts/*/items/batch';

journey('a customer finds a pharmacy, and chooses pickup for a prescription medicine', async customer => {
  const {page, service, open, see} = customer;
  const press = (text: string) => page.getByText(text).filter({visible: true}).first().click();
  const tab = (name: string) => page.getByRole('tab', {name}).filter({visible: true});
  const countChanges = async () => (await service.requests(CHANGE_CART)).length;
  const question = 'Этот товар можно забрать только в\u00a0аптеке';
  const waitUntilHidden = (text: string) =>
    page.getByText(text).filter({visible: true}).first().waitFor({state: 'detached'});

  // Pharmacies that deliver are listed together with those that only offer pickup.
  await service.setClock('12:00');
  await open('/s/pharmacy');
  await page.waitForURL('**/pharmacies');
  await see('Ёж и пилюля');
  await see('Простуда и боль');
  // The main page is still visible during the transition, and has the same store.
  await page.getByTestId('PHARMACIES_SCREEN-StoreCard').filter({hasText: 'Мята и ромашка'}).click();
  await page.waitForURL('**/home?retailer=*');

  // Such medicine isn't delivered. If the customer declines, the cart doesn't change.
  await open('/product/60128038');
  await press('В корзину');
  await see(question);
  await page.getByTestId('PrescriptionDrugPickup').getByRole('button').first().click();
  await waitUntilHidden(question);
  if ((await countChanges()) > 0)
    throw new Error('The medicine was added to the cart before a pharmacy was chosen');

  // After a pharmacy for pickup is chosen, the medicine is added at once. A pharmacy that has run out of it
  // can't be chosen.
  await press('В корзину');
  await press('К аптекам с самовывозом');
  await press('улица Чистопольская, 61');
  await see('Здесь сейчас нет');
  await press('Кремлёвская улица, 18');
  await see('1 шт');
  while ((await countChanges()) === 0) await page.waitForTimeout(50);

  // The pharmacy's page asks before it switches back to delivery, even right after a restart.
  await open('/home?retailer=6');
  await tab('Доставка').click();
  await press('Оставить самовывоз');
  await page.getByRole('tab', {name: 'Самовывоз', selected: true}).waitFor();

  // Other products must be collected too, unless the customer gives up the medicine.
  await open('/pharmacies');
  await page
    .getByRole('button', {name: /^Добавить .*Парацетамол/})
    .first()
    .click();
  while ((await countChanges()) < 2) await page.waitForTimeout(50);
  await press('1 корзина');
  await tab('Доставка').click();
  await press('Оставить самовывоз');
  await waitUntilHidden('Оставить самовывоз');
  await page.getByRole('tab', {name: 'Самовывоз', selected: true}).waitFor();
  await tab('Доставка').click();
  await press('Выбрать доставку');
  await see(/^Рецептурные лекарства не\sпривозим/);

  // If another pharmacy of the chain is chosen, it gets only the products that it has.
  await addToCart(customer, 'Гематоген «Здравника»', 1, {retailerId: 6, storeId: 601});
  await open('/home?retailer=6');
  // The switch selects the previous pharmacy again, and the address below it opens the others.
  await tab('Самовывоз').click();
  await press('Кремлёвская улица, 18');
  await press('улица Николая Ершова, 30');
  await see(/^Останется в\sпрежней аптеке: Гематоген «Здравника»/);
  await press('Всё равно выбрать');
  await see(/^Товары из\sдругого магазина сети/);
});

journey(
  'a customer orders prescription medicine, and pays for it in the pharmacy',
  async customer => {
    const {page, service, open, see} = customer;
    const press = (text: string) => page.getByText(text).filter({visible: true}).first().click();
    const tab = (name: string) => page.getByTestId('CheckoutScreen').getByRole('tab', {name});

    await prepareSession(customer);
    await open('/pharmacies');
    await press('Найти в аптеках');
    await page.getByPlaceholder('Найти в аптеках').fill('амоксициллин');
    await page.keyboard.press('Enter');
    await page.getByRole('button', {name: /^Добавить .*Амоксициллин/}).click();
    await press('К аптекам с самовывозом');
    await press('Кремлёвская улица, 18');
    while ((await service.requests(CHANGE_CART)).length === 0) await page.waitForTimeout(50);

    await open('/cart');
    await press('К оформлению');
    await press('Забрать самовывозом');
    await see('Время самовывоза');
    // Here too, such medicine isn't delivered.
    await tab('Доставка').click();
    await press('Оставить самовывоз');
    await tab('Самовывоз')
      .and(page.getByRole('tab', {selected: true}))
      .waitFor();
    await see(/оплатить товары можно только на.кассе/);
    await press('Заказать');
    await see('Приняли заказ');
  },
  {hasReducedMotion: true},
);

journey(
  'the page of pharmacies doesn’t jump while its parts load',
  async customer => {
    const {page, service, open, see} = customer;
    await page.addInitScript(() => {
      const moves: number[] = [];
      Object.assign(window, {moves});
      new PerformanceObserver(list => {
        for (const entry of list.getEntries())
          moves.push((entry as PerformanceEntry & {value: number}).value);
      }).observe({type: 'layout-shift', buffered: true});
    });
    await service.delayRequest('GET /stores', 400);
    await service.delayRequest('GET /pharmacy/shelves', 1200);
    await open('/pharmacies');
    await see('Простуда и боль');
    const moves = await page.evaluate(() => (window as unknown as {moves: number[]}).moves);
    // 0.01 is a shift of a tenth of the window by a tenth of its height.
    if (moves.some(move => move > 0.01))
      throw new Error(`The page moved while it loaded. Layout shifts: ${moves.join(', ')}`);
  },
  {hasReducedMotion: true},
);
