import {type Customer, signInByPhone} from './customer';
import type {Traveller} from './journey';

/** The customer at a browser. */
export const customerOf = ({page, service, open, see}: Traveller): Customer => {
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
    type: text => page.keyboard.type(text),
    fill: (label, text) => page.getByLabel(label).fill(text),
    answer: button => page.getByRole('alertdialog').getByText(button, {exact: true}).click(),
  };
};

/** Signs in by way of the profile, which is open, and stays there. */
export const signInHere = (traveller: Traveller, phone?: string) =>
  signInByPhone(customerOf(traveller), phone);

export const signIn = async (traveller: Traveller, phone?: string) => {
  await traveller.open('/profile');
  await signInHere(traveller, phone);
};
