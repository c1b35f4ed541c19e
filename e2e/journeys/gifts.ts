import {openShelves} from '../../service/world/assortment';
import {findRetailer} from '../../service/world/retailers';
import {fillCart} from '../goods';
import {CART_KEY} from '../home';
import {journey} from '../journey';

const CHANGE_CART = 'POST /carts/*/items/batch';

journey(
  'a gift appears, is taken, disappears when the cart gets smaller, and returns',
  async customer => {
    const {page, service, open, see, allowErrors} = customer;
    allowErrors(/Failed to load resource|ERR_EMPTY_RESPONSE/);
    await service.setClock('12:00');
    const button = (name: string | RegExp) => page.getByRole('button', {name}).filter({visible: true}).last();
    const takeButton = page.getByRole('button', {name: 'Забрать', exact: true});
    const taken = button(/^Акционный товар за 1 рубль/);
    const progress = button(/^Акция: товар за 1 рубль/);

    await open();
    const stored = await page.evaluate(key => localStorage.getItem(key), CART_KEY);
    await fillCart(service.address, stored!, {retailerId: 1, storeId: 101, count: 3});
    await open('/cart');

    // The screen of the gift shows how much is missing, and the gift can't be taken yet.
    await progress.click();
    await see('Как получить');
    await see(/^Ещё .+ ₽,\sи можно забрать$/);
    await page.getByRole('button', {name: 'Закрыть', exact: true}).click();

    // There is plenty of the last product.
    const plus = page.getByRole('button', {name: /^Добавить ещё: /}).nth(2);
    while (await progress.isVisible()) await plus.click();
    // The response is lost and the customer has pressed twice, but there is only one gift.
    await service.loseResponse(CHANGE_CART, {times: 1});
    await takeButton.dblclick();
    await taken.waitFor();
    await see('1 шт');
    await page.reload();
    await taken.waitFor();

    // The gift disappears together with the products that it depends on, and a message says why.
    const minus = page.getByRole('button', {name: /^Убрать: /}).nth(2);
    while (await taken.isVisible()) await minus.click();
    await see('Подарок пришлось убрать');
    await progress.waitFor();

    // More may have been removed than necessary.
    while (await progress.isVisible()) await plus.click();
    await takeButton.click();
    await taken.waitFor();
    await button('Уменьшить количество товара').click();
    await takeButton.waitFor();
  },
  {hasReducedMotion: true},
);

journey(
  'a customer sees how many more pieces bring a discount, and pays the lower price',
  async ({page, open, see, service}) => {
    await service.setClock('12:00');
    const [storeId, retailerId] = [1302, 13];
    const offer = [...openShelves(findRetailer(retailerId)!, storeId).values()].find(
      ({tiers, left}) => tiers.length > 0 && left > 6,
    )!;
    const [first, second] = offer.tiers;
    const discountOf = (price: number) => Math.round((1 - price / offer.price) * 100);
    const plus = page.getByTestId('AddOne');

    await open(`/product/${offer.id}`);
    await page.getByTestId('AddToCart').click();
    await see(`Ещё 2 штуки — будет скидка ${discountOf(first!.price)}%`);
    await plus.click();
    await see(`Ещё 1 штука — будет скидка ${discountOf(first!.price)}%`);
    await plus.click();
    await see(`Ещё 3 штуки — будет скидка ${discountOf(second!.price)}%`);
    await page.getByTestId('BmplToast').waitFor({state: 'detached'});

    await open('/cart');
    const sum = ((first!.price * 3) / 100).toLocaleString('ru', {minimumFractionDigits: 0});
    await see(new RegExp(sum.replace(/\s/g, '\\s')));
  },
);
