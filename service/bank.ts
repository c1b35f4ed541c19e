import {randomBytes} from 'node:crypto';
import {uuidOf} from './ids';

const CODE_LIFETIME_MS = 5 * 60_000;

export interface BankClient {
  sub: string;
  uuid: string;
  firstName: string;
  lastName: string;
  email: string;
  /** The national part, ten digits. `null` if the bank doesn't know the phone number. */
  phone: string | null;
}

interface IssuedCode {
  sub: string;
  /** Sent by the app when it requests the code. Missing in links from the bank's own app. */
  nonce?: string;
  issuedAt: number;
}

export interface Bank {
  readonly clients: readonly BankClient[];
  /** Issues a code that tells the local service who the client is. */
  issueCode(sub: string, nonce?: string): string;
  /** Returns the client of a code. A code works once, and only with the nonce that it was requested with. */
  redeemCode(code: string, nonce?: string): BankClient | undefined;
}

const makeClient = (id: string, firstName: string, lastName: string, phone: string | null): BankClient => ({
  sub: uuidOf(`olva sub ${id}`),
  uuid: uuidOf(`olva uuid ${id}`),
  firstName,
  lastName,
  email: `${id}@example.ru`,
  phone,
});

/** The bank of the marketplace's owner group, reduced to what other services see of it. */
export const createBank = (now: () => number): Bank => {
  const clients = [
    makeClient('9161234567', 'Анна', 'Соколова', '9161234567'),
    makeClient('9037654321', 'Тимур', 'Галеев', '9037654321'),
    makeClient('9260000088', 'Савва', 'Карточкин', '9260000088'),
    makeClient('lapin', 'Игорь', 'Лапин', '9250001122'),
    makeClient('novikova', 'Вера', 'Новикова', null),
  ];
  const codes = new Map<string, IssuedCode>();
  return {
    clients,
    issueCode(sub, nonce) {
      const code = randomBytes(24).toString('hex');
      codes.set(code, {sub, nonce, issuedAt: now()});
      return code;
    },
    redeemCode(code, nonce) {
      const issuedCode = codes.get(code);
      codes.delete(code);
      return issuedCode && issuedCode.nonce === nonce && now() - issuedCode.issuedAt < CODE_LIFETIME_MS
        ? clients.find(({sub}) => sub === issuedCode.sub)
        : undefined;
    },
  };
};
