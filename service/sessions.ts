import {randomBytes} from 'node:crypto';
import type {FastifyRequest} from 'fastify';
import {unauthorized} from './errors';

const SESSION_LIFETIME_MS = 180 * 24 * 60 * 60_000;

export interface Session {
  accessToken: string;
  accountId: string;
  expiresAt: string;
}

export interface Sessions {
  open(accountId: string): Session;
  find(accessToken: string): Session | undefined;
  end(accessToken: string): void;
  endAllSessionsOf(accountId: string): void;
  /** The valid session that the request is signed with, if there is one. */
  of(request: FastifyRequest): Session | undefined;
  /** The same for requests that need a signed-in customer. Otherwise the response is a 401. */
  requireSession(request: FastifyRequest): Session;
}

export const createSessions = (now: () => number): Sessions => {
  const sessions = new Map<string, Session>();

  const find = (accessToken: string) => {
    const session = sessions.get(accessToken);
    return session && Date.parse(session.expiresAt) > now() ? session : undefined;
  };
  const of = ({headers}: FastifyRequest) => {
    const token = /^Token token=(.+)$/.exec(headers.authorization ?? '')?.[1];
    return token === undefined ? undefined : find(token);
  };

  return {
    open(accountId) {
      const accessToken = randomBytes(32).toString('hex');
      const session = {
        accessToken,
        accountId,
        expiresAt: new Date(now() + SESSION_LIFETIME_MS).toISOString(),
      };
      sessions.set(accessToken, session);
      return session;
    },
    find,
    end: accessToken => void sessions.delete(accessToken),
    endAllSessionsOf(accountId) {
      for (const session of [...sessions.values()])
        if (session.accountId === accountId) sessions.delete(session.accessToken);
    },
    of,
    requireSession(request) {
      const session = of(request);
      if (!session) throw unauthorized();
      return session;
    },
  };
};
