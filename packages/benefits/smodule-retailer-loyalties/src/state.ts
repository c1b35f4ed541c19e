import type {Invoker, Subscriber} from '@lmco/core-runtime';
import type {CardRequestInfo} from './ids';
import type {RetailerLoyalty} from './server';

export const VKUS_VILL_SLUG = 'vkusvill';

export type EventKey = 'addRetailerCard' | 'removeRetailerCard';

export type Subscribers = Readonly<Record<EventKey, readonly Subscriber[]>>;

export const getEmptySubscribers = (): Subscribers => ({addRetailerCard: [], removeRetailerCard: []});

export type SharedFields = {
  readonly subscribers: Subscribers;
  /** The modules that wait until the list has been requested again. */
  readonly invokers: readonly Invoker<undefined>[];
  /** Card changes whose response was lost. The next list shows their result. */
  readonly unconfirmedChanges: readonly (CardRequestInfo & {readonly event: EventKey})[];
  /** Which place has offered a programme's card since the app started. No other place offers it again. */
  readonly offers?: Readonly<Record<string, CardOfferer>> | undefined;
};

export type CardOfferer = 'announcement' | 'cart' | 'checkout';

export type RetailerLoyaltiesState =
  | {
      readonly type: 'UNAUTHORIZED' | 'LOADING' | 'ERROR';
      readonly data: SharedFields & {readonly loyalties?: undefined};
    }
  | {readonly type: 'LOADED'; readonly data: SharedFields & {readonly loyalties: readonly RetailerLoyalty[]}};

export const updateLoyaltiesBySlug = (
  loyalties: readonly RetailerLoyalty[],
  loyaltySlug: string,
  patch: Partial<RetailerLoyalty>,
): readonly RetailerLoyalty[] =>
  loyalties.map(loyalty => (loyalty.loyaltySlug === loyaltySlug ? {...loyalty, ...patch} : loyalty));
