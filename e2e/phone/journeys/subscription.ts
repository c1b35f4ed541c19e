import {customers} from '../../../service/world/customers';
import {signInByPhone} from '../../customer';
import {journey} from '../journey';

journey(
  'a customer pays for the subscription on the bank’s page, and returns to the offer',
  async customer => {
    const phone = await customer.start();
    /** What the customer presses on the payment page. */
    const pay = async (outcome: 'paid' | 'refused') => {
      const page = new URL(await phone.waitForOpenedUrl());
      const body = new URLSearchParams({...Object.fromEntries(page.searchParams), outcome});
      const response = await fetch(page.origin + page.pathname, {method: 'POST', redirect: 'manual', body});
      phone.openLink(response.headers.get('location') ?? '');
    };
    await phone.tap('Профиль');
    await signInByPhone(customer, customers.company.phone);
    await phone.see('Выйти');
    phone.openLink('lumeco://olva_prime');
    await phone.tap('Оформить подписку');
    await phone.tap('Попробовать бесплатно');
    await pay('refused');
    await phone.see('Попробуйте оформить подписку позже');
    await phone.tap('Попробовать бесплатно');
    await pay('paid');
    await phone.see('Подключили подписку');
    await phone.tap('Управлять подпиской');
    await phone.waitForOpenedUrl();
  },
);
