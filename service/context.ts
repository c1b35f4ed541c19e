import {randomBytes} from 'node:crypto';
import type {FastifyInstance} from 'fastify';
import {type Accounts, createAccounts} from './accounts';
import {type Bank, createBank} from './bank';
import {createFlags, type Flags} from './flags';
import {createSessions, type Sessions} from './sessions';
import {createSmsCodes, type SmsCodes} from './sms';
import {createWorld, type World} from './world';

export interface ServiceOptions {
  /** The clock, in milliseconds. */
  now?: () => number;
  /** Where SMS codes and faults are told to the developer. */
  print?: (line: string) => void;
}

/** What routes work with. Whatever they remember lives in a `store`, so that one reset brings all back. */
export interface ServiceContext {
  readonly now: () => number;
  readonly print: (line: string) => void;
  readonly store: <T>(make: () => T) => {readonly current: T};
  readonly reset: () => void;
  /** Phones travel enciphered with this key, which clients get with the configuration. */
  readonly phoneCipherKey: string;
  readonly world: World;
  readonly accounts: Accounts;
  readonly bank: Bank;
  readonly sms: SmsCodes;
  readonly sessions: Sessions;
  readonly flags: Flags;
}

export type Routes = (app: FastifyInstance, context: ServiceContext) => void;

export const createContext = ({now = Date.now, print = console.log}: ServiceOptions): ServiceContext => {
  const resets: (() => void)[] = [];
  const store = <T>(make: () => T) => {
    const kept = {current: make()};
    resets.push(() => {
      kept.current = make();
    });
    return kept;
  };

  const world = store(createWorld);
  const accounts = store(createAccounts);
  const bank = store(() => createBank(now));
  const sms = store(() => createSmsCodes(now, print));
  const sessions = store(() => createSessions(now));
  const flags = store(createFlags);

  return {
    now,
    print,
    store,
    reset: () => {
      for (const bringBack of resets) bringBack();
    },
    phoneCipherKey: randomBytes(32).toString('base64'),
    get world() {
      return world.current;
    },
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
};
