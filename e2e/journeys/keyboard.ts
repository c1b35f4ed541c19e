import type {Locator} from 'playwright-core';
import {customers} from '../../service/world/customers';
import {PAY_BUTTON} from '../customer';
import {addToCart, fillCart} from '../goods';
import {CART_KEY} from '../home';
import {journey} from '../journey';
import {holdRequests} from '../page-helpers';
import {prepareSession} from '../sign-in';

journey('a customer with a keyboard keeps their place from the store to the cart', async customer => {
  const {page, open, see, button, service} = customer;
  const press = (key: string) => page.keyboard.press(key);
  const focus = page.locator(':focus');
  const waitForFocus = (control: Locator) => control.and(focus).waitFor();
  const cheese = page.getByRole('button', {name: /^Сыр .+цена/});

  await service.setClock('12:00');
  await open('/retailer/3');
  // The arrow keys move between the categories, and Enter opens the products of one.
  await page.getByRole('radio', {name: 'Категория - Овощи и фрукты'}).focus();
  await press('ArrowRight');
  await press('ArrowRight');
  await press('Enter');
  await waitForFocus(page.getByRole('heading', {name: 'Категория - Сыр'}));
  await press('Tab');
  await waitForFocus(cheese);
  await press('Enter');
  // The focus moves to the product, so that a screen reader says where the customer is.
  await waitForFocus(page.getByRole('group', {name: /^Сыр /}));

  // The button disappears when it is pressed. The focus moves to the plus button that replaces it.
  await page.getByTestId('AddToCart').focus();
  await press('Enter');
  await waitForFocus(page.getByTestId('AddOne'));
  await button('Закрыть').press('Enter');
  await waitForFocus(cheese);

  await open('/retailer/3');
  await button(/^Добавить .+: Томаты на ветке$/).press('Enter');
  await button(/^Перейти в корзину/).press('Enter');
  await see('К оформлению');
  // The line disappears together with its button. The focus moves to what is left, and the new sum is
  // announced.
  const remove = page.getByRole('button', {name: 'Убрать: Томаты на ветке'});
  // The store below the cart has such a button too.
  await remove.and(page.getByTestId('Cart.Counter.Minus')).press('Enter');
  await page.getByText(/^Итого \d+ рубл/).waitFor();
  await focus.filter({hasText: /^Добавить ещё$/}).waitFor();
});

journey('no floating element covers the control that has the focus', async customer => {
  const {page, open, see, service} = customer;
  await open('/profile');
  await see('Войти');
  const stored = await page.evaluate(key => localStorage.getItem(key)!, CART_KEY);
  await fillCart(service.address, stored, {retailerId: 3, storeId: 301, count: 12});
  await open('/cart');
  await see(/К оформлению/);
  // The shield covers a page that is still opening.
  await page.locator('.page-shield').waitFor({state: 'detached'});
  for (let presses = 0; presses < 40; presses++) {
    await page.keyboard.press('Tab');
    // The browser scrolls first, then the page does.
    const covered = await page.evaluate(async () => {
      for (let frame = 0; frame < 3; frame++) await new Promise(requestAnimationFrame);
      const control = document.activeElement!;
      const {left, top, width, height} = control.getBoundingClientRect();
      const upper = document.elementFromPoint(left + width / 2, top + height / 2);
      return control.contains(upper) || upper?.contains(control)
        ? undefined
        : control.getAttribute('aria-label');
    });
    if (covered) throw new Error(`The focused control "${covered}" is covered by another element`);
  }
});

journey(
  'a row scrolls the focused item completely into view, and an open photo keeps the focus',
  async customer => {
    const {page, open} = customer;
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

    // On a slow phone, the customer can open the photo before the page's first frame.
    await page.addInitScript(() => {
      const requestFrame = window.requestAnimationFrame;
      window.requestAnimationFrame = task =>
        requestFrame(() => void setTimeout(task, 600, performance.now()));
    });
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
      if (isOutside) throw new Error('The focus has left the open photo');
    }
    await press('Escape');
    await photo.and(page.locator(':focus')).waitFor();
  },
  {hasReducedMotion: true},
);

journey(
  'a customer with a screen reader hears the results and the order, and Escape loses no changes',
  async customer => {
    const {page, open, see, button, allowErrors} = customer;
    allowErrors(/Failed to load resource/);
    const press = (key: string) => page.keyboard.press(key);
    const waitForAnnouncement = (text: string | RegExp) =>
      page.locator('[aria-live] p').filter({hasText: text}).first().waitFor({state: 'attached'});
    const waitForFocus = (control: Locator) => control.and(page.locator(':focus')).waitFor();

    // This customer has cards that the bank approves, and one that it refuses.
    await prepareSession(customer, customers.payer.phone);
    await addToCart(customer, 'Томаты на ветке', 8);
    for (const [place, search] of [
      ['/', 'Найти в магазинах'],
      ['/retailer/3', 'Найти в Капуста и Ко'],
    ] as const) {
      await open(place);
      await button(search).press('Enter');
      const field = page.getByRole('searchbox').filter({visible: true});
      await field.fill('томаты');
      await waitForAnnouncement(/^Нашли \d+ подсказ/);
      await field.press('Enter');
      await waitForAnnouncement('Нашлось по\u00a0запросу томаты');
      await field.fill('ыыыы');
      await field.press('Enter');
      await waitForAnnouncement('Ничего не\u00a0нашлось');
    }

    await open('/cart');
    await button(/^Убрать.*: Томаты на ветке/).press('Enter');
    await waitForAnnouncement('В корзине 3,5 килограмма. Стоимость 839 рублей 30 копеек');
    await button(/^К оформлению/).press('Enter');
    await button(/^Если товар закончится/).press('Enter');
    const policies = page.getByRole('radiogroup', {name: 'Замена товара'}).getByRole('radio');
    await policies.first().focus();
    await press('ArrowDown');
    await waitForFocus(policies.nth(1));
    await press('Escape');
    // After a refused payment, the focus stays on the button.
    const choose = (card: RegExp) => page.getByRole('radio', {name: card}).press(' ');
    await choose(/1085$/);
    await button(PAY_BUTTON).press('Enter');
    await waitForAnnouncement('Банк не провёл оплату');
    await waitForFocus(button(PAY_BUTTON));
    await choose(/4410$/);
    const placeOrder = await holdRequests(page, '**/orders/*/completion*');
    await button(PAY_BUTTON).press('Enter');
    await waitForAnnouncement('Оформляем заказ');
    placeOrder();
    await waitForAnnouncement('Заказ оформлен');

    // A change isn't discarded without a question, and the bottom sheet can be closed.
    const change = button('Изменить время доставки');
    await change.press('Enter');
    await page
      .getByRole('radiogroup', {name: 'Время'})
      .getByRole('radio', {checked: false})
      .first()
      .press(' ');
    await see('Сохранить');
    await press('Escape');
    await waitForFocus(page.getByRole('alertdialog').getByRole('button', {name: 'Не сохранять'}));
    await press('Enter');
    await waitForFocus(change);
  },
  {hasReducedMotion: true},
);
