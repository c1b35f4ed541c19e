import {customers} from '../../service/world/customers';
import {enableCheckoutOffers} from '../customer';
import {journey} from '../journey';
import {openProfileSignedIn, prepareSession} from '../sign-in';

journey(
  'matching products are offered below the row of a product, only in one place at a time',
  async customer => {
    const {page, service, open} = customer;
    await service.setClock('12:00');
    const list = page.getByTestId('ProductsList').filter({visible: true});
    const block = page.getByTestId('ComplementaryRecs');

    // What goes with a product appears below its row when it is added.
    await open('/retailer/1/category/1702');
    await list
      .getByRole('button', {name: /^Добавить в корзину: Макароны/})
      .first()
      .click();
    await block.getByText('С этим берут').waitFor();
    await block
      .getByRole('button', {name: /^Добавить/})
      .first()
      .click();
    await block
      .getByRole('button', {name: /^Убрать/})
      .first()
      .waitFor();

    // There is only one block, which moves to the last added product. Once closed, it stays away.
    await list
      .getByRole('button', {name: /^Добавить в корзину: Макароны/})
      .first()
      .click();
    await block.getByText('С этим берут').waitFor();
    if ((await block.count()) !== 1)
      throw new Error('The products that go with another one must be shown in one place only');
    await block.getByRole('button', {name: 'Закрыть'}).click();
    await block.waitFor({state: 'detached'});
  },
);

journey('more products are offered before the checkout, and never delay it', async customer => {
  const {page, service, open, see, button} = customer;
  await service.setClock('12:00');
  await enableCheckoutOffers(service);
  await openProfileSignedIn(customer, customers.payer.phone);

  // If the recommendations don't load, the checkout opens anyway.
  await open('/retailer/3');
  for (let i = 0; i < 8; i++) await button(/^Добавить .+: Томаты на ветке$/).click();
  await service.hang('POST /recommendations/**');
  await open('/cart');
  await button(/^К оформлению/).click();
  await see('Способ оплаты');
  await service.clearFaults();

  // If the customer has seen such products in the cart itself, they aren't offered again.
  await open('/cart');
  await see(/^Добавить\sк\sзаказу\sиз/);
  const isShelfSeen = async () =>
    (await service.requests('POST /analytics')).some(({body}) =>
      JSON.stringify(body).includes('Recommendation Block View'),
    );
  while (!(await isShelfSeen())) await page.waitForTimeout(100);
  await button(/^К оформлению/).click();
  await see('Способ оплаты');

  // Products that are added here are ordered too.
  await service.hang('POST /recommendations/cart');
  const sheet = page.getByTestId('RecsBeforeCheckout');
  const offer = sheet.getByText('Добавить к заказу?');
  // On a busy machine the offer may come too late, when the checkout is already open.
  do {
    await open('/cart');
    await button(/^К оформлению/).click();
    await offer
      .or(page.getByText('Способ оплаты').filter({visible: true}))
      .first()
      .waitFor();
  } while (!(await offer.isVisible()));
  await sheet.getByRole('button', {name: 'Пропустить'}).waitFor();
  await sheet
    .getByRole('button', {name: /^Добавить .+: /})
    .first()
    .click();
  await sheet.getByRole('button', {name: 'К оформлению'}).click();
  await see('Способ оплаты');
});

journey(
  'a customer adds products that they often buy to the cart, right on the main page',
  async customer => {
    const {page, open} = customer;
    await prepareSession(customer);
    await open();
    const shelf = page.getByTestId('PersonalProducts.personal_products').first();
    await page.mouse.move(200, 500);
    while (!(await shelf.isVisible())) {
      await page.mouse.wheel(0, 200);
      await page.waitForTimeout(60);
    }
    await shelf
      .getByRole('button', {name: /^Добавить/})
      .first()
      .click();
    await shelf
      .getByRole('button', {name: /^Убрать/})
      .first()
      .waitFor();
  },
  {hasReducedMotion: true},
);
