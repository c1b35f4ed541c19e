/** Links whose handlers bring their own sign-in: the start leaves the customer to them. */
export const DeeplinksWithCustomAuthFlow = {
  B2B_REGISTRATION: 'b2b_registration',
  B2B_NEW_COMPANY: 'b2b_new_company',
  OLVA_ID_AUTO: 'olva_id_auto',
  SHARED_CART: 'share-cart',
} as const;

const routes: ReadonlySet<unknown> = new Set(Object.values(DeeplinksWithCustomAuthFlow));

export const checkIsDeeplinkWithCustomAuthFlow = (route: string | undefined): boolean => routes.has(route);

/** Pages that sell nothing. */
const PLACELESS: readonly (string | undefined)[] = ['landing', 'survey'];

/**
 * Whether a link of this kind leads on without an address. A shared cart brings its own sign-in, too, but its goods must go
 * somewhere.
 */
export const isFollowedAnywhere = (route: string | undefined): boolean =>
  PLACELESS.includes(route) ||
  (checkIsDeeplinkWithCustomAuthFlow(route) && route !== DeeplinksWithCustomAuthFlow.SHARED_CART);
