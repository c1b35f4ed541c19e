import {randomBytes} from 'node:crypto';
import type {FastifyInstance, FastifyRequest} from 'fastify';
import {type Account, type Accounts, createAccounts} from './accounts';
import {type Bank, createBank} from './bank';
import {type Clock, createClock} from './clock';
import {unauthorized} from './errors';
import {createFlags, type Flags} from './flags';
import {createSessions, type Sessions} from './sessions';
import {createSmsCodes, type SmsCodes} from './sms';

export interface ServiceOptions {
  /**
   * The device's clock, in milliseconds. If it is given, the simulated time never runs faster than this
   * clock. Otherwise a test on a slow machine would find its orders further on.
   */
  now?: () => number;
  /** Prints SMS codes and errors for the developer. */
  print?: (line: string) => void;
}

/** Passed to all routes. */
export interface ServiceContext {
  readonly clock: Clock;
  /** The simulated time, in milliseconds. */
  readonly now: () => number;
  readonly print: (line: string) => void;
  /**
   * Keeps everything that changes, so that one reset restores it all. A value is made when it is first read,
   * and callers that pass the same `make` share it.
   */
  readonly store: <T>(make: (context: ServiceContext) => T) => {readonly current: T};
  readonly reset: () => void;
  /** Returns the customer who sent the request. Guests get a 401 response. */
  readonly customer: (request: FastifyRequest) => Account;
  readonly guestOrCustomer: (request: FastifyRequest) => Account | undefined;
  /** Clients encrypt phone numbers with this key, which they get with the configuration. */
  readonly phoneCipherKey: string;
  readonly accounts: Accounts;
  readonly bank: Bank;
  readonly sms: SmsCodes;
  readonly sessions: Sessions;
  readonly flags: Flags;
}

export type Routes = (app: FastifyInstance, context: ServiceContext) => void;

export const createContext = ({now: deviceNow, print = console.log}: ServiceOptions): ServiceContext => {
  const stores = new Map<unknown, unknown>();
  const store = <T>(make: (context: ServiceContext) => T) => ({
    get current(): T {
      if (!stores.has(make)) stores.set(make, make(context));
      return stores.get(make) as T;
    },
  });

  const clock = store(() => (deviceNow ? createClock(deviceNow, 1) : createClock()));
  const now = () => clock.current.now();
  const accounts = store(createAccounts);
  const bank = store(() => createBank(now));
  const sms = store(() => createSmsCodes(now, print));
  const sessions = store(() => createSessions(now));
  const flags = store(createFlags);

  const guestOrCustomer = (request: FastifyRequest) => {
    const session = sessions.current.of(request);
    return session && accounts.current.byId(session.accountId);
  };

  const context: ServiceContext = {
    get clock() {
      return clock.current;
    },
    now,
    print,
    store,
    reset: () => stores.clear(),
    customer: request => {
      const account = guestOrCustomer(request);
      if (!account) throw unauthorized();
      return account;
    },
    guestOrCustomer,
    phoneCipherKey: randomBytes(32).toString('base64'),
    get accounts() {
      return accounts.current;
    },
    get bank() {
      return bank.current;
    },
    get sms() {
      return sms.current;
    },
    get sessions() {
      return sessions.current;
    },
    get flags() {
      return flags.current;
    },
  };
  return context;
};
