import {journey} from '../journey';
import {typeText} from '../type-text';

const CARD_HEIGHT = 240;

journey('a customer adds products to the cart on the main page', async ({page, open}) => {
  await open();
  const cards = page.getByTestId(/^Goods\.\d+$/);
  const card = cards.nth(1);
  await card.scrollIntoViewIfNeeded();
  // All cards have the same height, whether the name has one line or five.
  const heights = await cards.evaluateAll(all => all.map(one => one.getBoundingClientRect().height));
  if (heights.length < 3 || heights.some(height => height !== CARD_HEIGHT))
    throw new Error(`The product cards must all be ${CARD_HEIGHT} points high, but are: ${heights}`);

  const plus = card.getByRole('button', {name: /^Добавить/});
  await plus.click();
  await plus.click();
  await card.getByText('2 шт').waitFor();

  // The product's screen shows the amount, and the card shows what is changed there.
  await card.getByTestId(/Open$/).click();
  await page.getByTestId('AddToCartSection').getByText('2 шт').waitFor();
  await page.getByTestId('AddOne').click();
  await page.getByRole('button', {name: 'Закрыть', exact: true}).click();
  await card.getByText('3 шт').waitFor();
  await page.reload();
  await card.scrollIntoViewIfNeeded();
  // A press on the amount adds and removes nothing, but opens a field to type it.
  await card.getByText('3 шт').click();
  await page.locator('input:focus').waitFor();
  await typeText(page, '2');
  await page.getByRole('button', {name: /^Добавить 2 шт за/}).click();
  await card.getByText('2 шт').waitFor();
  for (let packs = 2; packs > 0; packs -= 1) await card.getByRole('button', {name: /^Убрать/}).click();
  await card.getByRole('button', {name: /^Добавить в корзину/}).waitFor();
});
