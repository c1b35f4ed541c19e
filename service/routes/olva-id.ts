import * as z from '@lmco/core-schema';
import type {Account} from '../accounts';
import type {BankClient} from '../bank';
import type {Routes} from '../context';
import {read, refuse} from '../errors';

const text = z.string().check(z.maxLength(4000));
const flag = z.optional(z.boolean());
const consents = {promo_terms_accepted: flag, data_share_accepted: flag};

const codeSchema = z.object({code: text, nonce: text, ...consents});
const appleSchema = z.object({
  code: text.check(z.minLength(1)),
  first_name: z.optional(text),
  last_name: z.optional(text),
  ...consents,
});

const BANK = 'olvabank';

/**
 * Other websites may send customers back with old or foreign codes. A code works only once, and only with its
 * nonce.
 */
const expiredCode = () =>
  refuse({
    status: 422,
    type: 'invalid_code',
    humanMessage: 'Вход устарел. Попробуйте ещё раз',
    field: 'code',
  });

export const routes: Routes = (app, context) => {
  /** Clients of the bank whose link to an account isn't confirmed yet, by account. */
  const pending = context.store(() => new Map<string, BankClient>());
  /** Phone numbers that couldn't be adopted, by account, so that no customer is asked twice. */
  const reportedPhones = context.store(() => new Map<string, string>());
  /**
   * By account: the notice that its bank id was moved here from another profile. The next sync returns the
   * notice once.
   */
  const notices = context.store(() => new Map<string, string>());

  const findClient = (code: string, nonce?: string): BankClient => {
    const client = context.bank.redeemCode(code, nonce);
    if (!client) throw expiredCode();
    return client;
  };

  const linkToAccount = (account: Account, {sub, uuid}: BankClient) => {
    const previousAccount = context.accounts.byOlvaId(sub);
    if (previousAccount && previousAccount !== account) {
      previousAccount.attachedServices = previousAccount.attachedServices.filter(name => name !== BANK);
      previousAccount.olvaIdSub = null;
      previousAccount.olvaIdUuid = null;
    }
    account.attachedServices = [...new Set([...account.attachedServices, BANK])];
    account.olvaIdSub = sub;
    account.olvaIdUuid = uuid;
  };

  const register = (name: string, phone: string | null, fields: Partial<Account>): Account => {
    const account = context.accounts.register(phone ?? name, context.now());
    if (!phone) Object.assign(account, {currentPhone: null, hasConfirmedPhone: false});
    return Object.assign(account, fields);
  };

  const acceptPromoTerms = (account: Account) => {
    if (account.promoTermsAccepted) return;
    account.promoTermsAccepted = true;
    account.promoTermsChangedAt = new Date(context.now()).toISOString();
  };

  const openSession = (account: Account, registration: boolean, acceptsPromo = false) => {
    if (acceptsPromo) acceptPromoTerms(account);
    const {accessToken, expiresAt} = context.sessions.open(account.id);
    return {
      session: {accessToken, expiresAt},
      registration,
      hasConfirmedPhone: account.hasConfirmedPhone,
    };
  };

  const signInAs = (client: BankClient, acceptsPromo?: boolean) => {
    const {sub, phone, firstName, lastName, email} = client;
    const byPhone = phone ? context.accounts.byPhone(phone) : undefined;
    const known = context.accounts.byOlvaId(sub) ?? (byPhone?.olvaIdSub ? undefined : byPhone);
    const account =
      known ??
      register(sub, byPhone ? null : phone, {
        firstName,
        lastName,
        email,
        displayEmail: email,
        provider: BANK,
      });
    linkToAccount(account, client);
    return openSession(account, !known, acceptsPromo);
  };

  app.post('/olva_id/sessions', async request => {
    const {code, nonce, promo_terms_accepted} = read(codeSchema, request.body);
    return signInAs(findClient(code, nonce), promo_terms_accepted);
  });

  app.post('/olva_id/link_sessions', async request => {
    const {link} = read(z.object({link: text}), request.body);
    return signInAs(findClient(new URLSearchParams(link.split('?')[1]).get('code') ?? ''));
  });

  // Only Apple can decode its codes, so each new code registers a new customer and never opens an existing
  // account.
  app.post('/apple_id/sessions', async request => {
    const body = read(appleSchema, request.body);
    const account = register(body.code, null, {
      firstName: body.first_name ?? null,
      lastName: body.last_name ?? null,
      attachedServices: ['apple'],
      provider: 'apple',
    });
    return openSession(account, true, body.promo_terms_accepted);
  });

  app.post('/olva_id/attachment', async request => {
    const account = context.customer(request);
    const {code, nonce, promo_terms_accepted} = read(codeSchema, request.body);
    const client = findClient(code, nonce);
    if (promo_terms_accepted) acceptPromoTerms(account);
    const other = context.accounts.byOlvaId(client.sub);
    if (other && other !== account) {
      pending.current.set(account.id, client);
      return {
        text: 'Этот Olva ID уже привязан к другому профилю. Если продолжить, он будет привязан к этому',
      };
    }
    linkToAccount(account, client);
    return {};
  });

  app.post('/olva_id/attachment/confirm', async (request, reply) => {
    const account = context.customer(request);
    const client = pending.current.get(account.id);
    if (!client) throw expiredCode();
    pending.current.delete(account.id);
    const previousAccount = context.accounts.byOlvaId(client.sub);
    if (previousAccount?.currentPhone) {
      const ending = previousAccount.currentPhone.replace(/.*(..)(..)$/, '$1-$2');
      notices.current.set(
        account.id,
        `Olva\u00a0ID теперь здесь, а\u00a0заказы прежнего профиля остались в\u00a0нём. Чтобы открыть его, войдите по\u00a0номеру, который заканчивается на\u00a0${ending}`,
      );
    }
    linkToAccount(account, client);
    return reply.status(204).send();
  });

  app.post('/olva_id/profile_sync', async request => {
    const account = context.customer(request);
    const client = context.bank.clients.find(({sub}) => sub === account.olvaIdSub);
    if (!client?.phone) {
      throw refuse({status: 422, type: 'no_phone', humanMessage: 'В Олва ID нет номера телефона'});
    }
    const phone = `+7${client.phone}`;
    const oruMigrationNotice = notices.current.get(account.id);
    notices.current.delete(account.id);
    // The notice already says that the previous profile has this number.
    if (oruMigrationNotice) reportedPhones.current.set(account.id, phone);
    if (account.currentPhone === phone) return {result: 'no_updates', oruMigrationNotice};
    if (!context.accounts.byPhone(client.phone)) {
      account.currentPhone = phone;
      account.hasConfirmedPhone = true;
      return {result: 'updated_phone', oruMigrationNotice};
    }
    if (reportedPhones.current.get(account.id) === phone) return {result: 'no_updates', oruMigrationNotice};
    reportedPhones.current.set(account.id, phone);
    return {result: 'updated_except_phone', phone};
  });
};
