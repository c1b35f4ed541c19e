import assert from 'node:assert/strict';
import type {Locator} from 'playwright-core';
import {fillCart} from '../goods';
import {CART_KEY} from '../home';
import {journey} from '../journey';
import {pauseInPage} from '../page-helpers';
import {retryCheck} from '../retry-check';

journey(
  'a customer can drag with a mouse as with a finger, in a window of any width',
  async ({page, service, open, see}) => {
    const boxOf = async (target: Locator) => (await target.boundingBox())!;
    const drag = async (target: Locator, distance: number) => {
      // Waits until the element has stopped moving and nothing covers it.
      await target.hover();
      const {x, y, width, height} = await boxOf(target);
      await page.mouse.down();
      await page.mouse.move(x + width / 2 - distance, y + height / 2, {steps: 6});
      await page.mouse.up();
    };
    await page.setViewportSize({width: 1280, height: 800});

    // Dragging scrolls the row, and doesn't open the item below the mouse.
    await open();
    await page.waitForLoadState('networkidle');
    const shop = page.getByText('Мята и ромашка').filter({visible: true}).first();
    const before = await boxOf(shop);
    await drag(shop, 150);
    await retryCheck(async () => {
      const {x} = await boxOf(shop);
      if (x > before.x - 140)
        throw new Error(`Dragging by 150 points moved the row of stores only from ${before.x} to ${x}`);
    });
    await see('Популярные категории');

    // The mouse wheel scrolls the page even if the pointer is beside it.
    const {y: top} = await boxOf(shop);
    await page.mouse.move(100, 400);
    await page.mouse.wheel(0, 200);
    while ((await boxOf(shop)).y > top - 90) await page.waitForTimeout(50);

    // Photos snap one by one, and a press still opens them.
    await open('/retailer/3');
    await page
      .getByRole('button', {name: /^Томаты на ветке/})
      .first()
      .click();
    const photo = (index: number) => page.getByRole('button', {name: new RegExp(`ото ${index} из`)});
    await drag(photo(1), 230);
    await retryCheck(async () => {
      const {x, width} = await boxOf(photo(2));
      assert.equal(x, (1280 - width) / 2, "The second photo isn't centred");
    });
    await photo(2).click();
    await page.getByTestId('PhotoViewer').waitFor();

    // Dragging by half of the frame, not of the window, removes a line from the cart.
    const stored = (await page.evaluate(key => localStorage.getItem(key), CART_KEY))!;
    await fillCart(service.address, stored, {retailerId: 3, storeId: 301, count: 4});
    await open('/cart');
    const line = page.getByText('Томаты на ветке').filter({visible: true});
    await drag(line, 230);
    await line.waitFor({state: 'hidden'});

    // In a narrower window the texts need more lines, and get the space for them.
    const title = page.getByText(/^Добавить\sк\sзаказу/);
    await title.waitFor();
    // Waits until the previous change is complete, so that only the new width can cause another layout.
    await pauseInPage(page, 1000);
    await page.setViewportSize({width: 360, height: 1000});
    await pauseInPage(page, 1000);
    await retryCheck(async () => {
      const {y, height} = await boxOf(title);
      const goods = await boxOf(page.getByText('Салат айсберг').filter({visible: true}).first());
      if (goods.y < y + height + 100)
        throw new Error(
          `The title ends at ${y + height}, but the products below it start at ${goods.y} already`,
        );
    });
  },
);
