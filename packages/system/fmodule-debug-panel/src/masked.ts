/** Enough of a token to tell it from another one, and too little to use it. */
export const maskToken = (token: string): string => `••••${token.length > 12 ? token.slice(-4) : ''}`;
