import * as z from '@lmco/core-schema';
import type {FastifyRequest} from 'fastify';
import type {Routes} from '../context';
import {read, refuse} from '../errors';
import {decipherPhone} from '../phone-cipher';
import type {Session} from '../sessions';
import {CODE_LENGTH, RESEND_SECONDS} from '../sms';

const phone = z.string().check(z.maxLength(200));
const phoneSchema = z.object({
  phone,
  /** Identifies the app that may read the SMS automatically. */
  app_hash: z.optional(z.string().check(z.regex(/^[\w+/]{11}$/))),
});
const codeSchema = z.object({
  phone,
  code: z.string().check(z.regex(/^\d{1,10}$/)),
  promo_terms_accepted: z.optional(z.boolean()),
});

/** If the response to a sign-in is lost, the app can repeat the request for this long. */
export const REPEAT_MS = 60_000;

interface SignIn {
  readonly code: string;
  readonly at: number;
  readonly answer: {
    readonly session: Pick<Session, 'accessToken' | 'expiresAt'>;
    readonly registration: boolean;
  };
}

export const routes: Routes = (app, context) => {
  /**
   * By encrypted phone number. Clients encrypt it once for each code, and the text is never the same, so only
   * the same sign-in attempt knows it.
   */
  const signIns = context.store(() => new Map<string, SignIn>());

  const findRepeated = ({phone, code}: {phone: string; code: string}) => {
    const signIn = signIns.current.get(phone);
    const isRepeated =
      signIn?.code === code &&
      context.now() - signIn.at < REPEAT_MS &&
      context.sessions.find(signIn.answer.session.accessToken) !== undefined;
    return isRepeated ? signIn.answer : undefined;
  };

  const decryptPhone = (enciphered: string) => {
    const digits = decipherPhone(enciphered, context.phoneCipherKey);
    if (digits) return digits;
    throw refuse({
      status: 422,
      type: 'invalid_phone',
      humanMessage: 'Проверьте номер телефона',
      field: 'phone',
    });
  };

  app.post('/phone_confirmations', async request => {
    const body = read(phoneSchema, request.body);
    const digits = decryptPhone(body.phone);
    context.sms.send(digits, body.app_hash);
    return {codeLength: CODE_LENGTH, resendLimit: RESEND_SECONDS};
  });

  const openSession = (request: FastifyRequest, body: z.infer<typeof codeSchema>): SignIn['answer'] => {
    const digits = decryptPhone(body.phone);
    // A customer who is already signed in confirms a phone number for the current account.
    const current = request.headers.authorization ? context.sessions.requireSession(request) : undefined;
    context.sms.check(digits, body.code);

    const known = context.accounts.byPhone(digits);
    if (current) {
      const account = context.customer(request);
      if (known && known !== account) {
        throw refuse({
          status: 409,
          type: 'phone_taken',
          humanMessage: 'Этот номер уже привязан к другому профилю',
          field: 'phone',
        });
      }
      account.currentPhone = `+7${digits}`;
      account.hasConfirmedPhone = true;
      // Requests that are still on their way use the previous token, so it stays valid.
      const {accessToken, expiresAt} = context.sessions.open(account.id);
      return {session: {accessToken, expiresAt}, registration: false};
    }
    const account = known ?? context.accounts.register(digits, context.now());
    // An unchecked box doesn't withdraw an earlier consent.
    if (body.promo_terms_accepted && !account.promoTermsAccepted) {
      account.promoTermsAccepted = true;
      account.promoTermsChangedAt = new Date(context.now()).toISOString();
    }
    const {accessToken, expiresAt} = context.sessions.open(account.id);
    return {session: {accessToken, expiresAt}, registration: !known};
  };

  app.post('/sessions', async request => {
    const body = read(codeSchema, request.body, 'Неверный код');
    const repeated = findRepeated(body);
    if (repeated) return repeated;
    const answer = openSession(request, body);
    signIns.current.set(body.phone, {code: body.code, at: context.now(), answer});
    return answer;
  });

  app.get('/sessions/:accessToken', async request => {
    const {accessToken} = request.params as {accessToken: string};
    const session = context.sessions.find(accessToken);
    return {
      session: {
        accessToken,
        expiresAt: session?.expiresAt ?? new Date(0).toISOString(),
        isValid: session !== undefined,
      },
    };
  });

  app.delete('/sessions/current', async (request, reply) => {
    context.sessions.end(context.sessions.requireSession(request).accessToken);
    return reply.status(204).send();
  });
};
