import type {StateSource} from '@lmco/core-runtime';
import {retailerLoyalties} from './ids';
import type {RetailerLoyalty} from './server';
import type {CardOfferer, RetailerLoyaltiesState} from './state';

export const selectRetailerLoyaltyStateFromEnv = (from: StateSource): RetailerLoyaltiesState | undefined =>
  retailerLoyalties.read(from);

const getRetailerLoyalties = (from: StateSource): readonly RetailerLoyalty[] | undefined =>
  retailerLoyalties.read(from)?.data.loyalties;

export const selectLoyaltyStateBySlugFromEnv = (
  loyaltySlug: string,
  from: StateSource,
): RetailerLoyalty | null =>
  getRetailerLoyalties(from)?.find(loyalty => loyalty.loyaltySlug === loyaltySlug) ?? null;

/** Returns the programme that a retailer takes part in. */
export const selectLoyaltyStateByRetailerSlugFromEnv = (
  retailerSlug: string | undefined,
  from: StateSource,
): RetailerLoyalty | null =>
  (retailerSlug &&
    getRetailerLoyalties(from)?.find(({retailerSlugs}) => retailerSlugs.includes(retailerSlug))) ||
  null;

/** Whether the programmes are still loading. */
export const selectIsRetailerLoyaltiesLoading = (from: StateSource): boolean =>
  retailerLoyalties.read(from)?.type === 'LOADING';

/** Whether another place has already offered the programme's card to the customer. */
export const isCardOfferedInOtherPlace = (
  loyaltySlug: string,
  place: CardOfferer,
  from: StateSource,
): boolean => {
  const by = retailerLoyalties.read(from)?.data.offers?.[loyaltySlug];
  return by !== undefined && by !== place;
};

/** Returns the cards of programmes that the app knows, or `null` until the programmes have loaded. */
export const getFilteredRetailerCards = <Card extends {readonly loyaltySlug: string}>(
  cards: {readonly registered: readonly Card[]; readonly notRegistered: readonly Card[]},
  from: StateSource,
  excludedSlugs: readonly string[] = [],
): {readonly registered: readonly Card[]; readonly notRegistered: readonly Card[]} | null => {
  const slugs = getRetailerLoyalties(from)?.map(({loyaltySlug}) => loyaltySlug);
  if (!slugs) return null;
  const isShown = ({loyaltySlug}: Card) =>
    slugs.includes(loyaltySlug) && !excludedSlugs.includes(loyaltySlug);
  return {
    registered: cards.registered.filter(isShown),
    notRegistered: cards.notRegistered.filter(isShown),
  };
};
