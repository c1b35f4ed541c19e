import {MAIN_PAGE_TEXT} from '../home';
import {journey} from '../journey';
import {holdRequests} from '../page-helpers';

journey('a customer opens a product, adds it in two sizes, and returns to the list', async customer => {
  const {page, service, open, see} = customer;
  const bar = page.getByTestId('AddToCartSection');
  const [add, plus] = [page.getByTestId('AddToCart'), page.getByTestId('AddOne')];
  const size = (name: string) => page.getByRole('radio', {name});
  const close = () => page.getByRole('button', {name: 'Закрыть', exact: true}).click();

  await open();
  await page.getByText('Капуста и Ко').filter({visible: true}).first().click();
  await see('Томаты сливовидные');
  const card = page.getByRole('button', {name: /^Томаты черри красные/}).first();
  await card.scrollIntoViewIfNeeded();
  const position = await card.boundingBox();

  // The product can be seen and added before its page loads, because the card has its data. Back leads to the
  // same place.
  await service.hang('GET /multi_products/*');
  await card.click();
  // The second half of a double press opens nothing.
  await add.dblclick();
  await bar.getByText('1 шт').waitFor();
  await close();
  await bar.waitFor({state: 'detached'});
  await page.getByRole('button', {name: /^Убрать: Томаты черри красные/}).waitFor();
  if ((await card.boundingBox())?.y !== position?.y) throw new Error('The list has moved');
  await service.clearFaults();

  await card.click();
  await see('Производитель');
  await plus.click();
  await bar.getByText('2 шт').waitFor();
  // While another size loads, the previous one can't be added by mistake.
  const loadSize = await holdRequests(page, '**/multi_products/*');
  await size('500').click();
  if (await plus.isEnabled())
    throw new Error('While another size loads, the previous one can be added to the cart');
  loadSize();
  await add.click();
  await bar.getByText('1 шт').waitFor();
  await size('250').click();
  await bar.getByText('2 шт').waitFor();

  // A reload opens the size that was chosen last.
  await size('500').click();
  await page.waitForURL('**/30110006');
  await service.unreachable('GET /multi_products/*');
  await page.reload();
  await see('Не\u00a0получилось открыть товар');
  await service.clearFaults();
  await page.getByRole('button', {name: 'Обновить'}).click();
  await bar.getByText('1 шт').waitFor();
  await close();
  // The product was opened from here.
  await see('Томаты сливовидные');
});

journey(
  'a customer opens a product on the main page, and returns to the same place',
  async customer => {
    const {page, open, see} = customer;
    await open();
    const goods = page.getByTestId(/^Goods\./).first();
    await goods.scrollIntoViewIfNeeded();
    const position = await goods.boundingBox();
    await goods.click();
    await page.getByTestId('AddToCart').click();
    await see('Срок хранения');
    // The cart replaces the product's page, so back leads to the main page.
    await page.getByRole('button', {name: 'Открыть корзину'}).click();
    await see('К оформлению');
    await page.goBack();
    await see(MAIN_PAGE_TEXT);
    await page.getByTestId('AddToCartSection').waitFor({state: 'detached'});
    // A font may change the height of a line by a fraction of a point.
    const moved = Math.abs((await goods.boundingBox())!.y - position!.y);
    if (moved >= 1) throw new Error(`The main page has moved by ${moved} points`);
  },
  {hasReducedMotion: true},
);

journey(
  'a link opens its product only once, in the store that delivers to the customer',
  async customer => {
    const {page, open, see, allowErrors} = customer;
    allowErrors(/Failed to load resource/);
    // The link contains another store of the retailer.
    await open('/retailer/3/product/30210001');
    await see('Томаты сливовидные');
    await page.getByTestId('AddToCart').click();
    await page.getByTestId('AddToCartSection').getByText('500 г').waitFor();
    // The URL in the browser contains only the product, and a reload opens it in the same store.
    await page.reload();
    await page.getByTestId('AddOne').click();
    await page.getByTestId('AddToCartSection').getByText('1 кг').waitFor();
    await page.goBack();
    await see(MAIN_PAGE_TEXT);

    await open('/product/30199999');
    await see('Этот товар больше не\u00a0продаётся');
    await page.getByRole('button', {name: 'Понятно'}).click();
    await see(MAIN_PAGE_TEXT);
  },
  {hasReducedMotion: true},
);

journey('a customer orders a pizza, and chooses its dough and extras', async customer => {
  const {page, service, open, button} = customer;
  const bar = page.getByTestId('RTEProductFooter');
  const add = bar.getByTestId('AddToCart');
  await open('/retailer/10');
  await button('Добавить в корзину: Пицца маргарита').click();
  // The page scrolls to the missing choice, and adds nothing to the cart without it.
  await add.click();
  await page.getByRole('radio', {name: 'Тонкое'}).click();
  await page.getByRole('checkbox', {name: /^Сыр/}).click();
  await bar.getByText(/578/).first().waitFor();
  await add.click();
  await bar.getByText('1 шт').waitFor();
  // A pizza with another dough is a separate item.
  await page.getByRole('radio', {name: 'Пышное'}).click();
  await add.click();
  await bar.getByText('1 шт').waitFor();

  const batch = 'POST /carts/*/items/batch';
  const packs = async () => {
    const [request] = await service.requests(batch);
    if (!request) return '';
    const response = await fetch(`${service.address}${request.path.replace('items/batch', 'extended')}`);
    const {items, clusters} = (await response.json()).data.cart;
    return `${items.map((item: {packs: number}) => item.packs)} for ${clusters[0]?.aggregations.itemTotal}`;
  };
  while ((await packs()) !== '1,1 for 1156') await page.waitForTimeout(50);
});
