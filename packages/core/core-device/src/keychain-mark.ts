/**
 * Tells in a browser's plain store that the keychain holds something: a guest's start needn't open its database. Other
 * tabs hear of it by the event "storage".
 */
export const KEYCHAIN_MARK = '@lumeco/hasKeychain';
