/**
 * Key in localStorage which shows that the keychain has entries, so a guest's start doesn't have to open its
 * database. Other tabs notice the change by the "storage" event.
 */
export const KEYCHAIN_MARK = '@lumeco/hasKeychain';
