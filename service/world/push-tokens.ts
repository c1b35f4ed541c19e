/**
 * The customer of each phone. The local service sends no push notifications, but only this customer would get
 * them.
 */
export const createPushTokens = () => {
  const owners = new Map<string, string>();
  return {
    /** Assigns a phone to a customer, or to nobody if `accountId` is missing. */
    setOwner: (token: string, accountId: string | undefined): void => {
      if (accountId === undefined) owners.delete(token);
      else owners.set(token, accountId);
    },
    ownerOf: (token: string): string | undefined => owners.get(token),
  };
};
