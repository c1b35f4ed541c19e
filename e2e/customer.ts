import {setTimeout as sleep} from 'node:timers/promises';
import type {Page} from 'playwright-core';
import type {ServiceControl} from './control';

/** What a customer does in a browser as on a phone. */
export interface Customer {
  /** The journey's own service: nobody else's faults or customers. */
  service: ServiceControl;
  /** Opens the app anew, with everything that it has kept. */
  reopen: () => Promise<void>;
  /** Waits until the text can be seen. */
  see: (text: string | RegExp) => Promise<unknown>;
  gone: (text: string) => Promise<unknown>;
  tap: (text: string) => Promise<void>;
  /** Types into what has the focus. */
  type: (text: string) => Promise<void>;
  /** Writes anew what stands in a field. */
  fill: (label: string, text: string) => Promise<void>;
  /** Presses a button of the dialog that shows. */
  answer: (button: string) => Promise<unknown>;
}

/** Customers of the service, by their phones. */
export const ANNA = '9161234567';

/** The checkout's last button, not the row by which bonuses pay a part. */
export const PAY = /^Оплатить(?! бонусами)/;

/** On the page that asks who the customer is. */
export const enterByPhone = async ({service, see, gone, tap, type, fill}: Customer, phone = ANNA) => {
  await tap('Войти по номеру телефона');
  await fill('Номер телефона', phone);
  await tap('Получить код');
  await see('Введите код из СМС');
  await type(await service.lastSmsCode(phone));
  await gone('Введите код из СМС');
};

/** From the page of the profile, and back to it. */
export const signInByPhone = async (customer: Customer, phone?: string) => {
  await customer.tap('Войти');
  await enterByPhone(customer, phone);
};

/**
 * Whenever the journeys are walked, the town's shops are open and have what was ordered. Nobody is offered more goods on the
 * way to the checkout, but for journeys that are about it.
 */
export const goStraight = async (service: ServiceControl) => {
  await service.setClock('12:00');
  await service.setFlags({cart_recs_before_checkout: '0', goods_run_out: '0'});
};
export const takeOffers = (service: ServiceControl) => service.setFlags({cart_recs_before_checkout: '1'});

/** Before the app opens. Only on workdays some hours cost less: today is one, and so is tomorrow. */
export const comeOnWorkday = async (
  {page, service}: {readonly page: Page; readonly service: ServiceControl},
  time: string,
) => {
  const {date} = await service.setClock(time);
  // Sunday is 7.
  const weekday = new Date(date).getUTCDay() || 7;
  if (weekday < 5) return;
  const minutes = (8 - weekday) * 24 * 60;
  await service.moveClock(minutes);
  await page.addInitScript(passed => {
    const {now} = Date;
    Date.now = () => now() + passed;
  }, minutes * 60_000);
};

/** The town's orders begin when somebody first asks for them, right after the sign-in: only then can they grow older. */
export const whenOrdersBegin = async (service: ServiceControl) => {
  const asked = () => service.requests('GET /postcheckout/order_widgets');
  while (!(await asked()).some(({status}) => status === 200)) await sleep(50);
};
