import * as z from '@lmco/core-schema';
import type {BankClient} from '../bank';
import type {Routes} from '../context';
import {read, refuse} from '../errors';
import {hiddenFields, isAppAddress, makePage, parseForms, withQuery} from '../web-page';

const text = z.string().check(z.maxLength(2000));

const askSchema = z.object({
  redirect_uri: text,
  state: text.check(z.minLength(1)),
  nonce: text.check(z.minLength(1)),
});
const decisionSchema = z.object({
  redirect_uri: text,
  state: text,
  nonce: text,
  sub: text,
  decision: z.enum(['allow', 'refuse']),
});
const appSchema = z.object({
  sub: text,
  app: text,
  to: text,
  phone: z.string().check(z.regex(/^(9\d{9})?$/)),
  action: z.enum(['open', 'visit', 'save']),
});

const foreignAddress = () =>
  refuse({
    status: 422,
    type: 'foreign_address',
    humanMessage: 'Этот адрес не принадлежит Торвену',
    field: 'redirect_uri',
  });

const page = (title: string, body: string) =>
  makePage({
    name: 'Olva ID',
    title,
    body,
    footer: 'Это страница местного сервиса. Настоящего банка за ней нет',
  });

const maskPhone = (phone: string | null) =>
  phone ? `+7 ${phone.slice(0, 3)} •••-••-${phone.slice(8)}` : 'без номера телефона';

const drawClientChoice = (clients: readonly BankClient[]) =>
  `<fieldset><legend>Кто вы</legend>${clients
    .map(
      ({sub, firstName, lastName, phone}, index) =>
        `<label class="client"><input type="radio" name="sub" value="${sub}"${index === 0 ? ' checked' : ''}>
        <span>${firstName} ${lastName}<small>${maskPhone(phone)}</small></span></label>`,
    )
    .join('')}</fieldset>`;

/** The bank's pages: consent to sign in to the app, and a substitute for the bank's own app. */
export const routes: Routes = (app, context) => {
  app.register(async pages => {
    parseForms(pages);

    pages.get('/olva_id', async (request, reply) => {
      const consentQuery = read(askSchema, request.query);
      if (!isAppAddress(consentQuery.redirect_uri, /^\/oauth\//)) throw foreignAddress();
      return reply.type('text/html; charset=utf-8').send(
        page(
          'Вход с Olva ID',
          `<h1>Торвен хочет узнать, кто вы</h1>
          <p>Он получит ваши имя, номер телефона и почту</p>
          <form method="post">${hiddenFields(consentQuery)}${drawClientChoice(context.bank.clients)}
          <button name="decision" value="allow">Разрешить</button>
          <button name="decision" value="refuse" class="other">Отказать</button></form>`,
        ),
      );
    });

    pages.post('/olva_id', async (request, reply) => {
      const {redirect_uri, state, nonce, sub, decision} = read(decisionSchema, request.body);
      if (!isAppAddress(redirect_uri, /^\/oauth\//)) throw foreignAddress();
      const answer =
        decision === 'allow'
          ? (['code', context.bank.issueCode(sub, nonce)] as const)
          : (['error_code', 'access_denied'] as const);
      return reply.redirect(withQuery(redirect_uri, [answer, ['state', state]]), 303);
    });

    pages.get('/olva_id/app', async (_request, reply) =>
      reply.type('text/html; charset=utf-8').send(
        page(
          'Приложение банка',
          `<h1>Приложение банка</h1>
          <p>Отсюда клиент переходит в Торвен уже со своим Olva ID и меняет номер телефона</p>
          <form method="post">${drawClientChoice(context.bank.clients)}
          <label class="field">Адрес Торвена<input name="app" value="http://localhost:8081"></label>
          <label class="field">Куда перейти<input name="to" value="profile"></label>
          <button name="action" value="open">Открыть Торвен</button>
          <button name="action" value="visit" class="other">Открыть без\u00a0Olva\u00a0ID</button>
          <fieldset><label class="field">Новый номер: десять цифр
          <input name="phone" inputmode="tel" pattern="9[0-9]{9}"></label>
          <button name="action" value="save" class="other">Сменить номер</button></fieldset></form>`,
        ),
      ),
    );

    pages.post('/olva_id/app', async (request, reply) => {
      const {sub, app: address, to, phone, action} = read(appSchema, request.body);
      const client = context.bank.clients.find(other => other.sub === sub);
      if (action === 'save') {
        if (client) client.phone = phone || null;
        return reply.redirect('/olva_id/app', 303);
      }
      // The link either signs the customer in at once, or opens the app, which then asks for consent.
      const [place, field] =
        action === 'open'
          ? (['olva_id_auto', ['code', context.bank.issueCode(sub)]] as const)
          : (['main_page', ['olvaIDRedirect', 'true']] as const);
      const target = `${address.replace(/\/$/, '')}/${place}`;
      if (!isAppAddress(target, /^\/(olva_id_auto|main_page)$/)) throw foreignAddress();
      return reply.redirect(withQuery(target, [field, ['to', to]]), 303);
    });
  });
};
