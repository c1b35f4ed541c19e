/** Names that the server uses for ways to contact a person. */
export const CONTACTS: ReadonlySet<string> = new Set(['phone', 'telegram', 'viber', 'whatsapp']);
export const SOCIALS: ReadonlySet<string> = new Set(['youtube', 'vkontakte', 'website']);
