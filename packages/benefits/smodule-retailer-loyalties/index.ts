import type {Env, MessageOf, StateSource} from '@lmco/core-runtime';
import {m, singleModule} from '@lmco/core-runtime';

/** A shop's own loyalty programme, and how the customer stands in it. */
export type RetailerLoyalty = {
  readonly loyaltySlug: string;
  readonly loyaltyName: string;
  readonly retailerSlugs: readonly string[];
  /** "registered" once the customer's card is added. */
  readonly status: string;
  readonly registrationFlow: string;
};

export type RetailerLoyaltiesState = {
  readonly type: string;
  readonly data: {readonly loyalties?: readonly RetailerLoyalty[]};
};

type EventKey = 'addRetailerCard' | 'removeRetailerCard';

const msgs = m.messages({
  subscribeToEvent: m.payload<{
    readonly invoker: {readonly moduleId: string; readonly resultMsg: string};
    readonly key: EventKey;
  }>(),
  unsubscribeFromEvent: m.payload<{readonly moduleId: string; readonly key: EventKey}>(),
});

// Awaits its feature: smodule-retailer-loyalties itself. Until it runs no shop has a loyalty card.
const loyalties = singleModule<MessageOf<typeof msgs>, RetailerLoyaltiesState>(
  'retailer-loyalties',
  'smodule',
);
export const retailerLoyaltiesInstId = loyalties.id;

export const VKUS_VILL_SLUG = 'vkusvill';

export const publicRetailerLoyaltiesApi = {
  subscribeToEvent: (moduleId: string, key: EventKey, resultMsg: string) =>
    loyalties.send(msgs.subscribeToEvent({invoker: {moduleId, resultMsg}, key})),
  unsubscribeFromEvent: (moduleId: string, key: EventKey) =>
    loyalties.send(msgs.unsubscribeFromEvent({moduleId, key})),
};

/** The programme in which a shop takes part. */
export const selectLoyaltyStateByRetailerSlugFromEnv = (
  retailerSlug: string | undefined,
  env: Pick<Env, 'state'>,
): RetailerLoyalty | null => {
  const state = loyalties.read(env);
  if (state?.type !== 'LOADED' || !retailerSlug) return null;
  return state.data.loyalties?.find(({retailerSlugs}) => retailerSlugs.includes(retailerSlug)) ?? null;
};

/** Whether the programmes are still on their way. */
export const selectIsRetailerLoyaltiesLoading = (from: StateSource): boolean =>
  loyalties.read(from)?.type === 'LOADING';
