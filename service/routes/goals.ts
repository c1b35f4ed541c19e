import * as z from '@lmco/core-schema';
import type {FastifyRequest} from 'fastify';
import type {GoalHttpSchema, GoalsHttpSchema} from '../../packages/benefits/fmodule-goals/src/server';
import {answerFor} from '../answer';
import type {Routes} from '../context';
import {notFound, read, refuse} from '../errors';
import {AMONG_RESTAURANTS, type ChoiceRefusal, createGoals, tasksFor} from '../world/goals';

const listAnswer = answerFor<typeof GoalsHttpSchema>();
const goalAnswer = answerFor<typeof GoalHttpSchema>();

const text = z.optional(z.string());
const listQuery = z.object({
  source: z.string(),
  vertical: text,
  store_id: z.optional(z.mapped(z.string(), Number)),
});
const choiceBody = z.object({variant_id: text});

const REFUSAL_TEXTS: Readonly<Record<Exclude<ChoiceRefusal, 'unknown'>, string>> = {
  over: 'Эта цель уже закончилась',
  taken: 'Вы\u00a0уже выбрали другую цель отсюда',
  not_member: 'Сначала вступите в\u00a0бонусную программу',
};

/** Routes for goals that customers reach with their orders. */
export const routes: Routes = (app, context) => {
  const goals = context.store(createGoals);
  const serviceOf = (request: FastifyRequest) => `${request.protocol}://${request.host}`;

  // Guests see the goals too.
  app.get('/goals', async request => {
    const {source, store_id: storeId} = read(listQuery, request.query);
    const service = serviceOf(request);
    const account = context.guestOrCustomer(request);
    const list = goals.current.list(account?.id, service, tasksFor(source, storeId));
    return listAnswer({
      data: {
        // Among restaurants, only goals in progress are shown.
        goals: list.filter(({state}) => source !== AMONG_RESTAURANTS || state === 'SELECTED'),
        rulesUrl: `${service}/site/legal/goals`,
      },
    });
  });

  const goalResponseOf = (request: FastifyRequest, id: string, accountId: string | undefined) => {
    const goal = goals.current.find(id, accountId, serviceOf(request));
    if (!goal) throw notFound('Этой цели больше нет');
    return goalAnswer({data: goal});
  };

  app.get<{Params: {id: string}}>('/goals/:id', async request =>
    goalResponseOf(request, request.params.id, context.guestOrCustomer(request)?.id),
  );

  app.post<{Params: {id: string}}>('/goals/:id/select', async request => {
    const {id: accountId} = context.customer(request);
    const {id} = request.params;
    const refusal = goals.current.choose(accountId, id, read(choiceBody, request.body ?? {}).variant_id);
    if (refusal === 'unknown') throw notFound('Этой цели больше нет');
    if (refusal) throw refuse({status: 422, type: `goal_${refusal}`, humanMessage: REFUSAL_TEXTS[refusal]});
    return goalResponseOf(request, id, accountId);
  });
};
