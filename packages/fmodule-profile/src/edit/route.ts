/**
 * Route name of the edit screen, which its deeplink opens too.
 */
export const PROFILE_EDIT_ROUTE_NAME = 'ModalProfileEdit';
