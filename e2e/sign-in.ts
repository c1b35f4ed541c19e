import type {Page} from 'playwright-core';
import {ANNA, type Customer, signInByPhone} from './customer';
import {CART_KEY} from './home';
import type {BrowserCustomer} from './journey';
import {saveSession} from './save-session';
import {typeText} from './type-text';

type BrowserPage = Pick<BrowserCustomer, 'page' | 'service' | 'open' | 'see'>;

/** The customer in a browser. */
export const toSharedCustomer = ({page, service, open, see}: BrowserPage): Customer => {
  const find = (text: string) =>
    page
      .getByText(text, {exact: true})
      .or(page.getByRole('button', {name: text, exact: true}))
      .filter({visible: true})
      .first();
  return {
    service,
    see,
    reopen: () => open(),
    gone: text => find(text).waitFor({state: 'hidden'}),
    tap: text => find(text).click(),
    type: text => typeText(page, text),
    fill: (label, text) => page.getByLabel(label).fill(text),
    answerDialog: button => page.getByRole('alertdialog').getByText(button, {exact: true}).click(),
  };
};

/**
 * The session is saved in the keychain a moment after the sign-in. If the page is closed earlier, the session
 * is lost.
 */
export const waitForSavedSession = (page: Page) =>
  page.evaluate(
    () =>
      new Promise<void>(resolve => {
        const channel = new BroadcastChannel('@lumeco/session');
        channel.onmessage = () => {
          channel.close();
          resolve();
        };
      }),
  );

/** Signs in from the open profile, and stays there. */
export const signInFromProfile = async (customer: BrowserPage, phone?: string) => {
  await Promise.all([waitForSavedSession(customer.page), signInByPhone(toSharedCustomer(customer), phone)]);
};

/** Signs out from the open profile, and stays there. */
export const signOutFromProfile = async ({page, see}: Pick<BrowserPage, 'page' | 'see'>) => {
  await page.getByText('Выйти', {exact: true}).click();
  await page.getByRole('alertdialog').getByText('Выйти', {exact: true}).click();
  await see('Войти');
};

/** Saves a session from an earlier sign-in, for journeys that don't test the sign-in. Opens no page. */
export const prepareSession = async ({page, service}: Pick<BrowserPage, 'page' | 'service'>, phone = ANNA) =>
  saveSession(page, await service.createSession(phone));

/** Saves a session from an earlier sign-in, and opens the profile. */
export const openProfileSignedIn = async (customer: BrowserPage, phone?: string) => {
  await prepareSession(customer, phone);
  await customer.open('/profile');
};

/** Waits until the guest's cart belongs to the customer after a sign-in, and has the address. */
export const waitForCustomerCart = ({page}: Pick<BrowserPage, 'page'>) =>
  page.waitForFunction(key => {
    const {cart} = JSON.parse(localStorage.getItem(key) ?? '{}');
    return cart?.isAnonymousCart === false && cart.address;
  }, CART_KEY);

export const openProfileWithCart = async (customer: BrowserPage, phone?: string) => {
  await openProfileSignedIn(customer, phone);
  await waitForCustomerCart(customer);
};
