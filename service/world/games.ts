import {randomUUID} from 'node:crypto';

/** The players of the games and their best scores. */
export const createGames = () => {
  const players = new Map<string, string>();
  const bests = new Map<string, number>();
  return {
    /** Issues a token for one game. The game's page learns nothing else about the customer. */
    issueToken(accountId: string): string {
      const token = randomUUID();
      players.set(token, accountId);
      return token;
    },
    playerBy: (token: string): string | undefined => players.get(token),
    bestOf: (accountId: string): number => bests.get(accountId) ?? 0,
    record: (accountId: string, points: number) =>
      void bests.set(accountId, Math.max(points, bests.get(accountId) ?? 0)),
  };
};
