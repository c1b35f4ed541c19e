import type {Page} from 'playwright-core';
import {ANNA, type Customer, signInByPhone} from './customer';
import {CART_KEY} from './home';
import type {Traveller} from './journey';
import {keepSession} from './keep-session';
import {typeText} from './type-text';

type AtBrowser = Pick<Traveller, 'page' | 'service' | 'open' | 'see'>;

/** The customer at a browser. */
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

/** A session reaches the keychain a moment after the sign-in, and a page that ends earlier takes it along. */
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

/** Signs in by way of the profile, which is open, and stays there. */
export const signInHere = async (traveller: AtBrowser, phone?: string) => {
  await Promise.all([whenSessionIsKept(traveller.page), signInByPhone(customerOf(traveller), phone)]);
};

/** Signs out by way of the profile, which is open, and stays there. */
export const signOutHere = async ({page, see}: Pick<AtBrowser, 'page' | 'see'>) => {
  await page.getByText('Выйти', {exact: true}).click();
  await page.getByRole('alertdialog').getByText('Выйти', {exact: true}).click();
  await see('Войти');
};

/** Signed in on an earlier day: journeys that aren't about that begin so. Opens nothing yet. */
export const haveSignedIn = async ({page, service}: Pick<AtBrowser, 'page' | 'service'>, phone = ANNA) =>
  keepSession(page, await service.openSession(phone));

/** The same, with the profile open. */
export const signIn = async (traveller: AtBrowser, phone?: string) => {
  await haveSignedIn(traveller, phone);
  await traveller.open('/profile');
};

/** After a sign-in: the guest's cart has become the customer's, and has taken the address along. */
export const whenCartFollows = ({page}: Pick<AtBrowser, 'page'>) =>
  page.waitForFunction(key => {
    const {cart} = JSON.parse(localStorage.getItem(key) ?? '{}');
    return cart?.isAnonymousCart === false && cart.address;
  }, CART_KEY);

export const signInWithCart = async (traveller: AtBrowser, phone?: string) => {
  await signIn(traveller, phone);
  await whenCartFollows(traveller);
};
