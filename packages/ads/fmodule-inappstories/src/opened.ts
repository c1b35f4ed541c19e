// Storage keys of data that belongs to the customer.

/** The stories that were opened. */
export const OPENED_KEY = 'fmodule-inappstories/OPENED';
/** Likes and dislikes that the server doesn't have yet. */
export const MARKS_KEY = 'fmodule-inappstories/MARKS';
