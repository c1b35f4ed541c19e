import type {Locator} from 'playwright-core';
import {fillCart} from '../goods';
import {CART_KEY} from '../home';
import {journey} from '../journey';

journey('keyboard and screen reader keep their place from the shop to the cart', async traveller => {
  const {page, open, see, service} = traveller;
  const button = (name: string | RegExp) => page.getByRole('button', {name}).filter({visible: true}).first();
  const press = (key: string) => page.keyboard.press(key);
  const focus = page.locator(':focus');
  const focused = (control: Locator) => control.and(focus).waitFor();
  const cheese = page.getByRole('button', {name: /^Сыр .+цена/});

  await service.setClock('12:00');
  await open('/retailer/3');
  // A category is chosen among its neighbours by the arrows, and leads to its goods.
  await page.getByRole('radio', {name: 'Категория - Овощи и фрукты'}).focus();
  await press('ArrowRight');
  await press('ArrowRight');
  await press('Enter');
  await focused(page.getByRole('heading', {name: 'Категория - Сыр'}));
  await press('Tab');
  await focused(cheese);
  await press('Enter');
  // A screen reader says where one has come to.
  await focused(page.getByRole('group', {name: /^Сыр /}));

  // The button goes away with its press: the next ones go to the plus that comes in its place.
  await page.getByTestId('AddToCart').focus();
  await press('Enter');
  await focused(page.getByTestId('AddOne'));
  await button('Закрыть').press('Enter');
  await focused(cheese);

  await open('/retailer/3');
  await button(/^Добавить .+: Томаты на ветке$/).press('Enter');
  await button(/^Перейти в корзину/).press('Enter');
  await see('К оформлению');
  // With the line its button has gone; what is left is next, and the new sum is heard.
  const remove = page.getByRole('button', {name: 'Убрать: Томаты на ветке'});
  // The shop below the cart has one too.
  await remove.and(page.getByTestId('Cart.Counter.Minus')).press('Enter');
  await page.getByText(/^Итого \d+ рубл/).waitFor();
  await focus.filter({hasText: /^Добавить ещё$/}).waitFor();
});

journey('nothing floats over the control that the keyboard has reached', async traveller => {
  const {page, open, see, service} = traveller;
  await open('/profile');
  await see('Войти');
  const stored = await page.evaluate(key => localStorage.getItem(key)!, CART_KEY);
  await fillCart(service.address, stored, {retailerId: 3, storeId: 301, count: 12});
  await open('/cart');
  await see(/К оформлению/);
  // It lies over a page that is still on its way.
  await page.locator('.page-shield').waitFor({state: 'detached'});
  for (let presses = 0; presses < 40; presses++) {
    await page.keyboard.press('Tab');
    // The browser scrolls first, and the page after it.
    const covered = await page.evaluate(async () => {
      for (let frame = 0; frame < 3; frame++) await new Promise(requestAnimationFrame);
      const control = document.activeElement!;
      const {left, top, width, height} = control.getBoundingClientRect();
      const upper = document.elementFromPoint(left + width / 2, top + height / 2);
      return control.contains(upper) || upper?.contains(control)
        ? undefined
        : control.getAttribute('aria-label');
    });
    if (covered) throw new Error(`Nobody sees that "${covered}" has the focus`);
  }
});

journey(
  'a row shows the whole of what the keyboard has reached, and a photo keeps the keyboard',
  async traveller => {
    const {page, open} = traveller;
    const press = (key: string) => page.keyboard.press(key);

    await open('/');
    await page.getByRole('button', {name: 'Смотреть всё: Магазины'}).focus();
    for (let shop = 0; shop < 6; shop++) {
      await press('Tab');
      await page.waitForFunction(() => {
        const {left, right} = document.activeElement!.getBoundingClientRect();
        return left >= 0 && right <= window.innerWidth;
      });
    }

    await open('/product/30110006');
    const photo = page.getByRole('button', {name: /^Фото 1 из/});
    await photo.press('Enter');
    const viewer = page.getByTestId('PhotoViewer');
    await viewer.and(page.locator(':focus')).waitFor();
    for (let presses = 0; presses < 8; presses++) {
      await press('Tab');
      const isOutside = await viewer.evaluate(
        layer => document.activeElement !== document.body && !layer.contains(document.activeElement),
      );
      if (isOutside) throw new Error('The keyboard is in the page below the photo');
    }
    await press('Escape');
    await photo.and(page.locator(':focus')).waitFor();
  },
);
