/** To whom a phone belongs; nobody sends pushes here, but only its own customer would get them. */
export const createPushTokens = () => {
  const owners = new Map<string, string>();
  return {
    /** Without a customer the phone belongs to nobody from now on. */
    tie: (token: string, accountId: string | undefined): void => {
      if (accountId === undefined) owners.delete(token);
      else owners.set(token, accountId);
    },
    ownerOf: (token: string): string | undefined => owners.get(token),
  };
};
