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

/** The feature to which a row leads registers it in its register.ts. */
export const regProfileSection = (id: ProfileSectionId, section: ProfileSection): void => {
  sections.set(id, section);
};

export const findSection = (id: ProfileSectionId): ProfileSection | undefined => sections.get(id);

export const isSectionShown = (id: ProfileSectionId, provider: StateProvider): boolean => {
  const section = sections.get(id);
  return section !== undefined && (section.isShown?.(provider) ?? true);
};
