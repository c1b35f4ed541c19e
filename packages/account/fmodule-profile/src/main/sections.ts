import type {Effects, Env, StateProvider} from '@lmco/core-runtime';

/** The rows of the profile in order. Each group is a card. */
export const SECTION_GROUPS = [
  ['ordersHistory', 'favorites', 'refunds'],
  ['promocodes', 'goals', 'games', 'retailerCards', 'referralProgram'],
  ['yourAddresses', 'bankCards', 'notificationConsents'],
  ['care', 'feedback', 'aboutService', 'becomeCourier', 'addRestaurant'],
] as const;

export type ProfileSectionId = (typeof SECTION_GROUPS)[number][number];

export type ProfileSection = {
  /** Returns the effects for a press on the row. */
  readonly open: (env: Env) => Effects;
  /** Whether the customer has this row. By default, all customers have it. */
  readonly isShown?: (provider: StateProvider) => boolean;
};

const sections = new Map<ProfileSectionId, ProfileSection>();

/** Registers a row of the profile. Called in the register.ts of the feature that the row opens. */
export const regProfileSection = (id: ProfileSectionId, section: ProfileSection): void => {
  sections.set(id, section);
};

export const findSection = (id: ProfileSectionId): ProfileSection | undefined => sections.get(id);

export const isSectionShown = (id: ProfileSectionId, provider: StateProvider): boolean => {
  const section = sections.get(id);
  return section !== undefined && (section.isShown?.(provider) ?? true);
};
