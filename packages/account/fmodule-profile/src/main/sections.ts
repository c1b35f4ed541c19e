import type {Effects, Env, StateProvider} from '@lmco/core-runtime';

/** The rows of the profile in their order, a card for each group. */
export const SECTION_GROUPS = [
  ['ordersHistory', 'favorites', 'refunds'],
  ['promocodes', 'goals', 'games', 'retailerCards', 'referralProgram'],
  ['yourAddresses', 'bankCards', 'notificationConsents'],
  ['care', 'feedback', 'aboutService', 'becomeCourier', 'addRestaurant'],
] as const;

export type ProfileSectionId = (typeof SECTION_GROUPS)[number][number];

export type ProfileSection = {
  /** What a press on the row does. */
  readonly open: (env: Env) => Effects;
  /** For a row that only some customers have. */
  readonly isShown?: (provider: StateProvider) => boolean;
};

const sections = new Map<ProfileSectionId, ProfileSection>();

// Awaits its feature: whichever a row leads to. It registers the row in
// its register.ts; until then nobody sees it.
export const regProfileSection = (id: ProfileSectionId, section: ProfileSection): void => {
  sections.set(id, section);
};

export const findSection = (id: ProfileSectionId): ProfileSection | undefined => sections.get(id);

export const isSectionShown = (id: ProfileSectionId, provider: StateProvider): boolean => {
  const section = sections.get(id);
  return section !== undefined && (section.isShown?.(provider) ?? true);
};
