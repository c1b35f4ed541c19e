import type {Account} from '../accounts';
import type {ServiceContext} from '../context';

export const CHANNELS = {
  push: 'Пуш-уведомления',
  email: 'Письма на почту',
  sms: 'Сообщения на телефон',
  phone: 'Звонки',
} as const;
export type Channel = keyof typeof CHANNELS;

type Consents = Record<Channel, boolean>;

/** Advertising mailings apply a change a day later. */
const DELAY_MS = 24 * 60 * 60_000;

/** The channels on which each customer wants to receive offers. */
export const createConsents = (context: ServiceContext) => {
  const known = new Map<string, {now: Consents; before: Consents; changedAt: number}>();
  const of = ({id, promoTermsAccepted: isAgreed}: Account) => {
    let consents = known.get(id);
    if (!consents) {
      const given = {push: isAgreed, email: isAgreed, sms: false, phone: false};
      consents = {now: given, before: given, changedAt: Number.NEGATIVE_INFINITY};
      known.set(id, consents);
    }
    return consents;
  };
  return {
    of: (account: Account): Consents => of(account).now,
    change: (account: Account, changes: Partial<Consents>): void => {
      const {now} = of(account);
      known.set(account.id, {now: {...now, ...changes}, before: now, changedAt: context.now()});
    },
    isMarketingAllowed: (account: Account): boolean => {
      const {now, before, changedAt} = of(account);
      return (context.now() - changedAt < DELAY_MS ? before : now).push;
    },
  };
};
