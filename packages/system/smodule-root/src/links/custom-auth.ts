/** Links whose handlers have a sign-in of their own, so the startup leaves the sign-in to them. */
export const DeeplinksWithCustomAuthFlow = {
  B2B_REGISTRATION: 'b2b_registration',
  B2B_NEW_COMPANY: 'b2b_new_company',
  OLVA_ID_AUTO: 'olva_id_auto',
  SHARED_CART: 'share-cart',
} as const;

const routes: ReadonlySet<unknown> = new Set(Object.values(DeeplinksWithCustomAuthFlow));

export const checkIsDeeplinkWithCustomAuthFlow = (route: string | undefined): boolean => routes.has(route);

/** Screens that sell nothing and need no address. */
const KINDS_WITHOUT_ADDRESS: readonly (string | undefined)[] = ['landing', 'survey'];

/**
 * Whether a link of this kind can be opened without an address. A shared cart has a sign-in of its own too,
 * but its products must be delivered somewhere.
 */
export const needsNoAddress = (route: string | undefined): boolean =>
  KINDS_WITHOUT_ADDRESS.includes(route) ||
  (checkIsDeeplinkWithCustomAuthFlow(route) && route !== DeeplinksWithCustomAuthFlow.SHARED_CART);
