import type {Page} from 'playwright-core';
import {addressOf, houseAt} from '../service/world/town';

/** Under which the app keeps whose cart it is and where it goes. */
export const CART_KEY = '@varud/cachedCart_v2';

/** The same while the cart service is off: then the cart is an order. */
const ORDER_KEY = '@lumeco/current-order';

const HOME = 'улица Баумана, 36';

/** What shows on the main page alone. */
export const MAIN_PAGE = 'Популярные категории';
/** There the arrow that leads to the list of all shops. */
export const ALL_SHOPS = 'Смотреть всё: Магазины';

/** On the map at which the app opens for somebody new. */
export const chooseAddress = async (page: Page, typed = 'баумана 36', found = 'улица Баумана 36') => {
  await page.getByRole('textbox').click();
  await page.keyboard.type(typed);
  await page.getByText(found).first().click();
  await page.getByText('Доставить сюда').click();
};

/** What lies on the phone of a guest who has chosen an address before: most journeys begin there. */
export const rememberHome = async (
  service: string,
  isCartAnOrder = false,
  at = HOME,
): Promise<readonly [string, string]> => {
  const {point, city, street, number} = houseAt(at);
  const data = {...point, city, city_id: '1', street, building: number, delivery_to_door: true};
  const answer = await fetch(`${service}/carts`, {
    method: 'POST',
    headers: {'content-type': 'application/json'},
    body: JSON.stringify({data}),
  });
  if (!answer.ok) throw new Error(`No cart for ${addressOf(houseAt(at))}: ${await answer.text()}`);
  const {uuid, number: orderNumber, address} = (await answer.json()).data.cart;
  if (isCartAnOrder) {
    const order = {uuid, number: orderNumber, address, shippingMethodKind: 'by_courier', isAnonymous: true};
    return [ORDER_KEY, JSON.stringify({localShipAddress: address, order})];
  }
  return [CART_KEY, JSON.stringify({cart: {uuid, address, isAnonymousCart: true}})];
};
