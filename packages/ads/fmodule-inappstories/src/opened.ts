/** Under which the phone keeps what its customer has looked into. */
export const OPENED_KEY = 'fmodule-inappstories/OPENED';
