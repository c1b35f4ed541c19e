import type {Page} from 'playwright-core';
import {ANNA, type Customer, signInByPhone} from './customer';
import {CART_KEY} from './home';
import type {Traveller} from './journey';
import {keepSession} from './keep-session';
import {typeText} from './type-text';

type AtBrowser = Pick<Traveller, 'page' | 'service' | 'open' | 'see'>;

/** The customer in a browser. */
export const customerOf = ({page, service, open, see}: AtBrowser): Customer => {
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
    answer: button => page.getByRole('alertdialog').getByText(button, {exact: true}).click(),
  };
};

/**
 * The session is saved in the keychain a moment after the sign-in. If the page is closed earlier, the session
 * is lost.
 */
const whenSessionIsKept = (page: Page) =>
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
export const signInHere = async (traveller: AtBrowser, phone?: string) => {
  await Promise.all([whenSessionIsKept(traveller.page), signInByPhone(customerOf(traveller), phone)]);
};

/** Signs out from the open profile, and stays there. */
export const signOutHere = async ({page, see}: Pick<AtBrowser, 'page' | 'see'>) => {
  await page.getByText('Выйти', {exact: true}).click();
  await page.getByRole('alertdialog').getByText('Выйти', {exact: true}).click();
  await see('Войти');
};

/** Saves a session from an earlier sign-in, for journeys that don't test the sign-in. Opens no page. */
export const haveSignedIn = async ({page, service}: Pick<AtBrowser, 'page' | 'service'>, phone = ANNA) =>
  keepSession(page, await service.openSession(phone));

/** The same, but also opens the profile. */
export const signIn = async (traveller: AtBrowser, phone?: string) => {
  await haveSignedIn(traveller, phone);
  await traveller.open('/profile');
};

/** Waits until the guest's cart belongs to the customer after a sign-in, and has the address. */
export const whenCartFollows = ({page}: Pick<AtBrowser, 'page'>) =>
  page.waitForFunction(key => {
    const {cart} = JSON.parse(localStorage.getItem(key) ?? '{}');
    return cart?.isAnonymousCart === false && cart.address;
  }, CART_KEY);

export const signInWithCart = async (traveller: AtBrowser, phone?: string) => {
  await signIn(traveller, phone);
  await whenCartFollows(traveller);
};
