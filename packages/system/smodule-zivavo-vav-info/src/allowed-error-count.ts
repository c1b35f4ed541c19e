/** So many pictures may fail before the whole app turns to the other host. */
export const ALLOWED_ERROR_COUNT = 5;
