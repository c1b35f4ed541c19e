import {setTimeout as sleep} from 'node:timers/promises';
import type {Page} from 'playwright-core';
import type {ServiceControl} from './control';

/** Actions of a customer that work in a browser and on a phone. */
export interface Customer {
  /** The journey's own local service, so its faults and customers don't affect other journeys. */
  service: ServiceControl;
  /** Opens the app again, with everything that it has stored. */
  reopen: () => Promise<void>;
  /** Waits until the text is visible. */
  see: (text: string | RegExp) => Promise<unknown>;
  gone: (text: string) => Promise<unknown>;
  tap: (text: string) => Promise<void>;
  /** Types into the focused field. */
  type: (text: string) => Promise<void>;
  /** Replaces the text of a field. */
  fill: (label: string, text: string) => Promise<void>;
  /** Presses a button of the visible dialog. */
  answerDialog: (button: string) => Promise<unknown>;
}

/** Phone number of a customer that the local service knows. */
export const ANNA = '9161234567';

/** The order button of the checkout, but not the row for paying a part with bonuses. */
export const PAY_BUTTON = /^Оплатить(?! бонусами)/;

/** Signs in by phone, on the screen that offers the ways to sign in. */
export const enterPhoneAndCode = async ({service, see, gone, tap, type, fill}: Customer, phone = ANNA) => {
  await tap('Войти по номеру телефона');
  await fill('Номер телефона', phone);
  await tap('Получить код');
  await see('Введите код из СМС');
  await type(await service.lastSmsCode(phone));
  await gone('Введите код из СМС');
};

/** Signs in from the profile, and returns to it. */
export const signInByPhone = async (customer: Customer, phone?: string) => {
  await customer.tap('Войти');
  await enterPhoneAndCode(customer, phone);
};

/**
 * Sets a time when all stores are open, and makes sure that ordered products don't run out. Turns off the
 * offers before the checkout, except for journeys about them.
 */
export const setDefaultConditions = async (service: ServiceControl) => {
  await service.setClock('12:00');
  await service.setFlags({cart_recs_before_checkout: '0', goods_run_out: '0'});
};
export const enableCheckoutOffers = (service: ServiceControl) =>
  service.setFlags({cart_recs_before_checkout: '1'});

/**
 * Moves the clock to a workday that another one follows, because some time slots are cheaper only on
 * workdays. Call it before the app opens.
 */
export const startOnWorkday = async (
  {page, service}: {readonly page: Page; readonly service: ServiceControl},
  time: string,
) => {
  const {date} = await service.setClock(time);
  // Sunday is 7.
  const weekday = new Date(date).getUTCDay() || 7;
  if (weekday < 5) return;
  const minutes = (8 - weekday) * 24 * 60;
  await service.moveClock(minutes);
  await page.addInitScript(elapsedMs => {
    const {now} = Date;
    Date.now = () => now() + elapsedMs;
  }, minutes * 60_000);
};

/**
 * The local service creates its orders when the app first requests them, right after the sign-in. Only then
 * can moving the clock make them older.
 */
export const waitForOrders = async (service: ServiceControl) => {
  const getRequests = () => service.requests('GET /postcheckout/order_widgets');
  while (!(await getRequests()).some(({status}) => status === 200)) await sleep(50);
};
