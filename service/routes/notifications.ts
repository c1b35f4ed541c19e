import * as z from '@lmco/core-schema';
import type {ConsentsDTOSchema} from '../../packages/account/fmodule-notification-consents/src/server';
import type {PageDTOSchema, TabsDTOSchema} from '../../packages/account/smodule-notifications/src/history';
import type {UnreadsDTOSchema} from '../../packages/account/smodule-notifications/src/server';
import {answerFor} from '../answer';
import type {Routes} from '../context';
import {read} from '../errors';
import {CHANNELS, type Channel, createConsents} from '../world/consents';
import {createNotifications, KINDS, type Kind} from '../world/notifications';
import {createPushTokens} from '../world/push-tokens';

const unreadAnswer = answerFor<typeof UnreadsDTOSchema>();
const tabsAnswer = answerFor<typeof TabsDTOSchema>();
const pageAnswer = answerFor<typeof PageDTOSchema>();
const consentsAnswer = answerFor<typeof ConsentsDTOSchema>();

const kinds = Object.keys(KINDS) as Kind[];
const channels = Object.keys(CHANNELS) as Channel[];

const number = z.mapped(z.string().check(z.regex(/^\d{1,15}$/)), Number);
const historyQuery = z.object({
  type_notification: z.string(),
  limit: number,
  last_notification_id: z.optional(number),
});
const readBody = z.object({ids: z.array(z.int()).check(z.maxLength(1000))});
const consentsBody = z.object({
  consents: z.array(z.object({system_name: z.enum(channels), status: z.boolean()})),
});
const tokenBody = z.object({
  token: z.string().check(z.minLength(1), z.maxLength(4096)),
  platform: z.enum(['android', 'ios']),
  anonymous_id: z.string().check(z.maxLength(200)),
  is_screen_reader_enabled: z.optional(z.boolean()),
});

/** Routes for notifications and the consents to receive them. */
export const routes: Routes = (app, context) => {
  const notifications = context.store(createNotifications);
  const consents = context.store(createConsents);
  const tokens = context.store(createPushTokens);

  app.post('/push_tokens', async (request, reply) => {
    const {token} = read(tokenBody, request.body);
    tokens.current.setOwner(token, context.guestOrCustomer(request)?.id);
    return reply.status(204).send();
  });

  app.get('/notifications/unread', async request => {
    const account = context.customer(request);
    return unreadAnswer(
      kinds.map(kind => ({...notifications.current.countsOf(account, kind), notificationType: kind})),
    );
  });

  app.get('/notifications/tabs', async request => {
    const account = context.customer(request);
    return tabsAnswer(
      Object.entries({all: 'Все', ...KINDS}).map(([key, view]) => {
        const {count, totalCount} = notifications.current.countsOf(account, key);
        return {key, view, unreadCount: count, totalCount};
      }),
    );
  });

  app.get('/notifications', async request => {
    const account = context.customer(request);
    const {type_notification: kind, limit, last_notification_id: last} = read(historyQuery, request.query);
    const all = notifications.current.list(account, kind);
    // If the last notification of the previous page is gone, the next page is empty.
    const from = last === undefined ? 0 : all.findIndex(({id}) => id === last) + 1 || all.length;
    const items = all.slice(from, from + limit).map(({kind: _, ...item}) => item);
    return pageAnswer({
      items,
      isLastBatch: from + limit >= all.length,
      count: items.length,
      isMarketingConsentGiven: consents.current.isMarketingAllowed(account),
    });
  });

  app.post('/notifications/read', async (request, reply) => {
    notifications.current.markRead(context.customer(request).id, read(readBody, request.body).ids);
    return reply.status(204).send();
  });

  app.get('/notification_consents', async request => {
    const given = consents.current.of(context.customer(request));
    return consentsAnswer({
      title: 'Как вам писать',
      description:
        'О\u00a0заказах расскажем в\u00a0любом случае. А\u00a0о\u00a0скидках, акциях и\u00a0промокодах\u00a0— только там, где вы разрешите',
      consents: channels.map(systemName => ({
        systemName,
        displayName: CHANNELS[systemName],
        status: given[systemName],
      })),
    });
  });

  app.patch('/notification_consents', async (request, reply) => {
    const account = context.customer(request);
    const changes = read(consentsBody, request.body).consents;
    consents.current.change(
      account,
      Object.fromEntries(changes.map(({system_name, status}) => [system_name, status])),
    );
    return reply.status(204).send();
  });
};
