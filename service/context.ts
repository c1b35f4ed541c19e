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
   * The device's clock, in milliseconds. Where it is given, the world never hurries ahead of it: the slower the machine, the
   * further on would a test meet its orders.
   */
  now?: () => number;
  /** Where SMS codes and faults are told to the developer. */
  print?: (line: string) => void;
}

/** What routes work with. */
export interface ServiceContext {
  readonly clock: Clock;
  /** The world's time, in milliseconds. */
  readonly now: () => number;
  readonly print: (line: string) => void;
  /**
   * Whatever changes in the world lives here, so that one reset brings all back. It is made when first read; all who
   * name the same maker share what it made.
   */
  readonly store: <T>(make: (context: ServiceContext) => T) => {readonly current: T};
  readonly reset: () => void;
  /** Who has signed the request; guests are refused with 401. */
  readonly customer: (request: FastifyRequest) => Account;
  readonly guestOrCustomer: (request: FastifyRequest) => Account | undefined;
  /** Phones travel enciphered with this key, which clients get with the configuration. */
  readonly phoneCipherKey: string;
  readonly accounts: Accounts;
  readonly bank: Bank;
  readonly sms: SmsCodes;
  readonly sessions: Sessions;
  readonly flags: Flags;
}

export type Routes = (app: FastifyInstance, context: ServiceContext) => void;

export const createContext = ({now: deviceNow, print = console.log}: ServiceOptions): ServiceContext => {
  const kept = new Map<unknown, unknown>();
  const store = <T>(make: (context: ServiceContext) => T) => ({
    get current(): T {
      if (!kept.has(make)) kept.set(make, make(context));
      return kept.get(make) as T;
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
    reset: () => kept.clear(),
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
