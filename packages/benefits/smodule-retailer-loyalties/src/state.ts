import type {Invoker, Subscriber} from '@lmco/core-runtime';
import type {Asked} from './ids';
import type {RetailerLoyalty} from './server';

export const VKUS_VILL_SLUG = 'vkusvill';

export type EventKey = 'addRetailerCard' | 'removeRetailerCard';

export type Subscribers = Readonly<Record<EventKey, readonly Subscriber[]>>;

export const getEmptySubscribers = (): Subscribers => ({addRetailerCard: [], removeRetailerCard: []});

export type Kept = {
  readonly subscribers: Subscribers;
  /** Whoever waits for the list to be asked for again. */
  readonly invokers: readonly Invoker<undefined>[];
  /** Whoever changed a card and got no answer: the list will say what became of it. */
  readonly unsure: readonly (Asked & {readonly event: EventKey})[];
  /** Which place has offered a programme's card in this run of the app: no other one does it again. */
  readonly offers?: Readonly<Record<string, CardOfferer>> | undefined;
};

export type CardOfferer = 'announcement' | 'cart' | 'checkout';

export type RetailerLoyaltiesState =
  | {
      readonly type: 'UNAUTHORIZED' | 'LOADING' | 'ERROR';
      readonly data: Kept & {readonly loyalties?: undefined};
    }
  | {readonly type: 'LOADED'; readonly data: Kept & {readonly loyalties: readonly RetailerLoyalty[]}};

export const updateLoyaltiesBySlug = (
  loyalties: readonly RetailerLoyalty[],
  loyaltySlug: string,
  patch: Partial<RetailerLoyalty>,
): readonly RetailerLoyalty[] =>
  loyalties.map(loyalty => (loyalty.loyaltySlug === loyaltySlug ? {...loyalty, ...patch} : loyalty));
