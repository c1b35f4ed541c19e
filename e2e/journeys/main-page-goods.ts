import {journey} from '../journey';
import {typeText} from '../type-text';

const CARD_HEIGHT = 240;

journey('goods go into the cart right on the main page', async ({page, open}) => {
  await open();
  const cards = page.getByTestId(/^Goods\.\d+$/);
  const card = cards.nth(1);
  await card.scrollIntoViewIfNeeded();
  // Names of one line and of five stand in cards of one height.
  const heights = await cards.evaluateAll(all => all.map(one => one.getBoundingClientRect().height));
  if (heights.length < 3 || heights.some(height => height !== CARD_HEIGHT))
    throw new Error(`The cards' heights: ${heights}`);

  const plus = card.getByRole('button', {name: /^Добавить/});
  await plus.click();
  await plus.click();
  await card.getByText('2 шт').waitFor();

  // Its page knows of it, and the card of what is changed there.
  await card.getByTestId(/Open$/).click();
  await page.getByTestId('AddToCartSection').getByText('2 шт').waitFor();
  await page.getByTestId('AddOne').click();
  await page.getByRole('button', {name: 'Закрыть', exact: true}).click();
  await card.getByText('3 шт').waitFor();
  await page.reload();
  await card.scrollIntoViewIfNeeded();
  // A press on the amount neither adds nor removes: how much there shall be can be typed.
  await card.getByText('3 шт').click();
  await page.locator('input:focus').waitFor();
  await typeText(page, '2');
  await page.getByRole('button', {name: /^Добавить 2 шт за/}).click();
  await card.getByText('2 шт').waitFor();
  for (let packs = 2; packs > 0; packs -= 1) await card.getByRole('button', {name: /^Убрать/}).click();
  await card.getByRole('button', {name: /^Добавить в корзину/}).waitFor();
});
