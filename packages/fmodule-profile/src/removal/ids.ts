/**
 * Ids under which the removal module and its screen are found.
 */
export const MODULE_ID = 'remove-profile-confirmation';
export const REMOVE_PROFILE_CONFIRMATION_SCREEN_ROUTE_NAME = 'ProfileRemoveConfirmation';
