import {customers} from '../../service/world/customers';
import {signInByPhone} from '../customer';
import type {PhoneCustomer} from './journey';

/** Signs in, adds products for about 1500 roubles to the cart, and opens the checkout. */
export const openCheckout = async (customer: PhoneCustomer) => {
  const {getPhone, see, tap} = customer;
  await tap('Профиль');
  await signInByPhone(customer, customers.payer.phone);
  await see('Выйти');
  getPhone().openLink('lumeco://retailer/3');
  await tap('Добавить в корзину: Томаты сливовидные');
  for (let packs = 1; packs < 12; packs++) await tap('Добавить ещё: Томаты сливовидные');
  getPhone().device.emit('open-screen', {name: 'CartScreen'});
  await tap('К оформлению');
  await see('Способ оплаты');
};
