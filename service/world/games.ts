import {randomUUID} from 'node:crypto';

/** Who plays what, and how well. */
export const createGames = () => {
  const players = new Map<string, string>();
  const bests = new Map<string, number>();
  return {
    /** For one game of one customer; it tells the game's page nothing else of them. */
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
