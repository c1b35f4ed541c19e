/** Shows enough of a token to distinguish it from another one, but too little to use it. */
export const maskToken = (token: string): string => `••••${token.length > 12 ? token.slice(-4) : ''}`;
