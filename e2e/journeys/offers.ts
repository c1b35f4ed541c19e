import {takeOffers} from '../customer';
import {journey} from '../journey';
import {haveSignedIn, signIn} from '../sign-in';

/** Has cards and no orders yet. */
const LEV = '9260000022';

journey('what goes with a product is offered under its row, in one place at a time', async traveller => {
  const {page, service, open} = traveller;
  await service.setClock('12:00');
  const list = page.getByTestId('ProductsList').filter({visible: true});
  const block = page.getByTestId('ComplementaryRecs');

  // Under the row of what was just added stands what goes with it.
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

  // There is one block, and it goes where the customer is. Closed once, it stays away.
  await list
    .getByRole('button', {name: /^Добавить в корзину: Макароны/})
    .first()
    .click();
  await block.getByText('С этим берут').waitFor();
  if ((await block.count()) !== 1) throw new Error('There must be one block');
  await block.getByRole('button', {name: 'Закрыть'}).click();
  await block.waitFor({state: 'detached'});
});

journey('more goods are offered on the way to the checkout, and hold nobody up', async traveller => {
  const {page, service, open, see, button, allowErrors} = traveller;
  allowErrors(/Failed to load resource/);
  await service.setClock('12:00');
  await takeOffers(service);
  await signIn(traveller, LEV);

  // Recommendations that don't come hold nobody up.
  await open('/retailer/3');
  for (let i = 0; i < 8; i++) await button(/^Добавить .+: Томаты на ветке$/).click();
  await service.hang('POST /recommendations/**');
  await open('/cart');
  await button(/^К оформлению/).click();
  await see('Способ оплаты');
  await service.clearFaults();

  // Who has seen such goods in the cart itself isn't asked again.
  await open('/cart');
  await see(/^Добавить\sк\sзаказу\sиз/);
  await page
    .getByRole('button', {name: /^Добавить в корзину: /})
    .first()
    .waitFor();
  await button(/^К оформлению/).click();
  await see('Способ оплаты');

  // What is added on the way is ordered too.
  await service.hang('POST /recommendations/cart');
  const sheet = page.getByTestId('RecsBeforeCheckout');
  const offer = sheet.getByText('Добавить к заказу?');
  // On a busy machine the offer comes too late, and the customer is in the checkout already.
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

journey('a customer puts what they often take into the cart, right from the main page', async traveller => {
  const {page, open} = traveller;
  await haveSignedIn(traveller);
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
});
