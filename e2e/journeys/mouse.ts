import type {Locator} from 'playwright-core';
import {fillCart} from '../goods';
import {CART_KEY} from '../home';
import {journey} from '../journey';

journey('a mouse pulls what a finger would, in a window of any width', async ({page, service, open, see}) => {
  const boxOf = async (target: Locator) => (await target.boundingBox())!;
  const pull = async (target: Locator, by: number) => {
    // Waits until it lies still, with nothing over it.
    await target.hover();
    const {x, y, width, height} = await boxOf(target);
    await page.mouse.down();
    await page.mouse.move(x + width / 2 - by, y + height / 2, {steps: 6});
    await page.mouse.up();
  };
  await page.setViewportSize({width: 1280, height: 800});

  // A row runs along, and what the mouse has held isn't opened.
  await open();
  await page.waitForLoadState('networkidle');
  const shop = page.getByText('Мята и ромашка').filter({visible: true}).first();
  const before = await boxOf(shop);
  await pull(shop, 150);
  await page.waitForTimeout(800);
  const after = await boxOf(shop);
  if (after.x > before.x - 140) throw new Error(`The row of shops has moved from ${before.x} to ${after.x}`);
  await see('Популярные категории');

  // The wheel turns the page from beside it too.
  const {y: top} = await boxOf(shop);
  await page.mouse.move(100, 400);
  await page.mouse.wheel(0, 200);
  while ((await boxOf(shop)).y > top - 90) await page.waitForTimeout(50);

  // Photos stop one by one, and a press still opens them.
  await open('/retailer/3');
  await page
    .getByRole('button', {name: /^Томаты на ветке/})
    .first()
    .click();
  const photo = (index: number) => page.getByRole('button', {name: new RegExp(`ото ${index} из`)});
  await pull(photo(1), 230);
  await page.waitForTimeout(800);
  const {x, width} = await boxOf(photo(2));
  if (x !== (1280 - width) / 2) throw new Error(`The second photo stands at ${x}`);
  await photo(2).click();
  await page.getByTestId('PhotoViewer').waitFor();

  // Half of the frame, not of the window, takes a line out of the cart.
  const stored = (await page.evaluate(key => localStorage.getItem(key), CART_KEY))!;
  await fillCart(service.address, stored, {retailerId: 3, storeId: 301, count: 4});
  await open('/cart');
  const line = page.getByText('Томаты на ветке').filter({visible: true});
  await pull(line, 230);
  await line.waitFor({state: 'hidden'});

  // In a narrower one its texts take more lines, and get the room for them.
  const title = page.getByText(/^Добавить\sк\sзаказу/);
  await title.waitFor();
  // The change before is done with: nothing else will lay the lines out anew.
  await page.waitForTimeout(1000);
  await page.setViewportSize({width: 360, height: 1000});
  await page.waitForTimeout(1000);
  const {y, height} = await boxOf(title);
  const goods = await boxOf(page.getByText('Салат айсберг').filter({visible: true}).first());
  if (goods.y < y + height + 100)
    throw new Error(`The title ends at ${y + height}, its goods begin at ${goods.y}`);
});
