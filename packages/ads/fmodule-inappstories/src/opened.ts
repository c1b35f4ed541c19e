// Under which the phone keeps what is its customer's own.

/** The stories that were looked into. */
export const OPENED_KEY = 'fmodule-inappstories/OPENED';
/** What was said of them. */
export const MARKS_KEY = 'fmodule-inappstories/MARKS';
