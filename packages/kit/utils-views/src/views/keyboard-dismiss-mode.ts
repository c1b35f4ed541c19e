/**
 * For lists below a search field: on phones, a drag closes the keyboard, which covers the last rows on iPhones.
 * In browsers, the field would also lose the focus when the list becomes shorter while the customer types.
 */
export const SEARCH_KEYBOARD_DISMISS_MODE = process.env.EXPO_OS === 'web' ? 'none' : 'on-drag';
