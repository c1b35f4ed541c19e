import {getIsShownByPlaceId} from '../../packages/goods/smodule-product-custom-input/src/hint/place';
import {journey} from '../journey';
import {typeText} from '../type-text';

const CHANGE_CART = 'POST /carts/*/items/batch';

journey(
  'a customer types an amount, and the cart contains exactly that',
  async customer => {
    const {page, service, open, see, button} = customer;
    const amount = button(/изменить количество: Томаты сливовидные$/);
    const field = page.locator('input:focus');
    const cart = async () => {
      const [request] = await service.requests(CHANGE_CART);
      const response = await fetch(`${service.address}${request?.path.replace('items/batch', 'extended')}`);
      const {clusters, items} = (await response.json()).data.cart;
      return `${items[0]?.packs} for ${clusters[0]?.aggregations.itemTotal}`;
    };

    // The hint appears once, with the first product.
    await open('/retailer/3');
    await button('Добавить в корзину: Томаты сливовидные').waitFor();
    await page.evaluate(key => localStorage.removeItem(key), getIsShownByPlaceId('catalog'));
    await button('Добавить в корзину: Томаты сливовидные').click();
    await see(/Можно менять/);
    await button('Закрыть').click();
    await page.getByText(/Можно менять/).waitFor({state: 'detached'});

    // Two quick presses on the amount open one bottom sheet, and two on its button add only once.
    await amount.dblclick();
    await field.waitFor();
    await typeText(page, '1,4');
    await see('Добавим 1,5 кг');
    await button('Добавить 1,5 кг за 420 ₽').dblclick();
    await button(/^В корзине 1,5 кг/).waitFor();
    await see('419,70 ₽');
    while ((await cart()) !== '3 for 419.7') await page.waitForTimeout(50);

    // If the cart shows kilograms, a typed number means kilograms.
    await amount.click();
    await field.waitFor();
    await see('1500 г');
    await typeText(page, '2');
    await button('Добавить 2 кг за 560 ₽').waitFor();
    await page.keyboard.press('Backspace');

    // The bottom sheet shows how much is left, so that the customer doesn't learn it only in the cart.
    await typeText(page, '90000');
    await see('Осталось 16,5 кг');
    await page.goBack();
    await field.waitFor({state: 'detached'});
    await see('419,70 ₽');
    if ((await service.requests(CHANGE_CART)).length !== 2)
      throw new Error('The amount must be sent in exactly two requests');
  },
  {hasReducedMotion: true},
);
