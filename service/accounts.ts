import {uuidOf} from './ids';
import {allCustomers, type Customer} from './world/customers';

/** A customer's account, with all fields of the profile. */
export interface Account {
  id: string;
  email: string;
  displayEmail: string | null;
  firstName: string | null;
  lastName: string | null;
  privacyTerms: boolean;
  promoTermsAccepted: boolean;
  promoTermsChangedAt: string;
  currentPhone: string | null;
  completedOrdersCount: number;
  completedRteOrdersCount: number;
  hasConfirmedPhone: boolean;
  config: {sendEmails: boolean; sendSms: boolean; sendPush: boolean; defaultBonusCardId: null};
  registeredAt: number;
  attachedServices: string[];
  b2b: boolean;
  hasTinkoffDolyameOrders: boolean;
  hasOlvaBnplOrders: boolean;
  provider: string;
  bdate: string | null;
  gender: 'male' | 'female' | null;
  olvaIdSub: string | null;
  olvaIdUuid: string | null;
}

export interface Accounts {
  byId(id: string): Account | undefined;
  /** `phone` is the national part: ten digits. */
  byPhone(phone: string): Account | undefined;
  /** The account that this client of the bank has linked. */
  byOlvaId(sub: string): Account | undefined;
  register(phone: string, registeredAt: number): Account;
  remove(id: string): void;
}

const idOf = (phone: string, registeredAt: number) => uuidOf(`account ${phone} ${registeredAt}`);

/** If an account is deleted and its phone number registers again, the new account gets another id. */
export const accountIdOf = ({phone, registeredOn}: Customer) => idOf(phone, Date.parse(registeredOn));

/** Returns the example customer with this account, or `undefined` if the account was registered later. */
export const findCustomer = (accountId: string): Customer | undefined =>
  allCustomers.find(customer => accountIdOf(customer) === accountId);

const makeNewAccount = (phone: string, registeredAt: number): Account => ({
  id: idOf(phone, registeredAt),
  email: '',
  displayEmail: null,
  firstName: null,
  lastName: null,
  privacyTerms: true,
  promoTermsAccepted: false,
  promoTermsChangedAt: new Date(registeredAt).toISOString(),
  currentPhone: `+7${phone}`,
  completedOrdersCount: 0,
  completedRteOrdersCount: 0,
  hasConfirmedPhone: true,
  config: {sendEmails: true, sendSms: true, sendPush: true, defaultBonusCardId: null},
  registeredAt,
  attachedServices: [],
  b2b: false,
  hasTinkoffDolyameOrders: false,
  hasOlvaBnplOrders: false,
  provider: 'phone',
  bdate: null,
  gender: null,
  olvaIdSub: null,
  olvaIdUuid: null,
});

const accountOf = (customer: Customer): Account => {
  const {phone, email, firstName, lastName, gender, bornOn, registeredOn, deliveredOrders} = customer;
  return {
    ...makeNewAccount(phone, Date.parse(registeredOn)),
    email,
    displayEmail: email,
    firstName,
    lastName,
    gender,
    bdate: bornOn ?? null,
    promoTermsAccepted: deliveredOrders > 30,
    completedOrdersCount: deliveredOrders,
    completedRteOrdersCount: Math.round(deliveredOrders / 4),
    b2b: customer.company !== undefined,
    ...(customer.bankClient
      ? {
          attachedServices: ['olvabank'],
          olvaIdSub: uuidOf(`olva sub ${phone}`),
          olvaIdUuid: uuidOf(`olva uuid ${phone}`),
        }
      : {}),
  };
};

/** Starts with the known customers. Any other phone number registers at its first sign-in. */
export const createAccounts = (): Accounts => {
  const accounts = new Map(allCustomers.map(accountOf).map(account => [account.id, account]));
  return {
    byId: id => accounts.get(id),
    byPhone: phone => [...accounts.values()].find(({currentPhone}) => currentPhone === `+7${phone}`),
    byOlvaId: sub => [...accounts.values()].find(({olvaIdSub}) => olvaIdSub === sub),
    register(phone, registeredAt) {
      const account = makeNewAccount(phone, registeredAt);
      accounts.set(account.id, account);
      return account;
    },
    remove: id => void accounts.delete(id),
  };
};
