import {randomInt} from 'node:crypto';
import {Refusal, refuse} from './errors';

export const CODE_LENGTH = 6;
export const RESEND_SECONDS = 60;
export const CODE_LIFETIME_MS = 5 * 60_000;
export const MAX_TRIES = 5;
export const MAX_CODES_AN_HOUR = 5;

const HOUR_MS = 60 * 60_000;

interface SentCode {
  code: string;
  sentAt: number;
  wrongTries: number;
  used: boolean;
}

export interface SmsCodes {
  /** Sends a new code and invalidates the previous one. The hash lets the phone pass the SMS to the app. */
  send(phone: string, appHash?: string): void;
  /** Throws if the code is wrong. A code works only once. */
  check(phone: string, code: string): void;
  last(phone: string): string | undefined;
}

const tooManyRequests = (humanMessage: string) =>
  refuse({status: 429, type: 'too_many_requests', humanMessage});
/** Also contains the seconds to wait, like a successful response. */
const requestedTooSoon = (seconds: number) => {
  const {status, body} = tooManyRequests(`Новый код можно запросить через ${seconds} с`);
  return new Refusal(status, {...body, resendLimit: seconds});
};
const invalidCode = (humanMessage: string) =>
  refuse({status: 422, type: 'invalid_code', humanMessage, field: 'code'});

export const createSmsCodes = (now: () => number, print: (line: string) => void): SmsCodes => {
  const sent = new Map<string, SentCode[]>();
  const lastOf = (phone: string) => sent.get(phone)?.at(-1);

  return {
    send(phone, appHash) {
      const recent = (sent.get(phone) ?? []).filter(({sentAt}) => now() - sentAt < HOUR_MS);
      const last = recent.at(-1);
      // After a used code, for example to delete the account, the customer needs a new one to sign in.
      const wait = last && !last.used ? RESEND_SECONDS * 1000 - (now() - last.sentAt) : 0;
      if (wait > 0) throw requestedTooSoon(Math.ceil(wait / 1000));
      if (recent.length >= MAX_CODES_AN_HOUR)
        throw tooManyRequests('Слишком много запросов. Попробуйте через час');

      const code = String(randomInt(10 ** CODE_LENGTH)).padStart(CODE_LENGTH, '0');
      sent.set(phone, [...recent, {code, sentAt: now(), wrongTries: 0, used: false}]);
      print(`SMS to +7${phone}: ${code} — код для входа в Торвен${appHash ? ` ${appHash}` : ''}`);
    },

    check(phone, code) {
      const last = lastOf(phone);
      if (!last || last.used || now() - last.sentAt >= CODE_LIFETIME_MS) {
        throw invalidCode('Код устарел. Запросите новый');
      }
      if (last.wrongTries >= MAX_TRIES) throw tooManyRequests('Слишком много попыток. Запросите новый код');
      if (last.code !== code) {
        last.wrongTries += 1;
        throw invalidCode('Неверный код');
      }
      last.used = true;
    },

    last: phone => lastOf(phone)?.code,
  };
};
