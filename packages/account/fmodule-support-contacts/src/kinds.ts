/** By which ways somebody can be reached, as the service names them. */
export const CONTACTS: ReadonlySet<string> = new Set(['phone', 'telegram', 'viber', 'whatsapp']);
export const SOCIALS: ReadonlySet<string> = new Set(['youtube', 'vkontakte', 'website']);
