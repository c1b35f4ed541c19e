import * as z from '@lmco/core-schema';
import type {CampaignsHttpSchema} from '../../packages/account/smodule-user-feedback/src/server';
import {answerFor} from '../answer';
import type {Routes} from '../context';
import {notFound, read} from '../errors';
import {createCampaignAnswers, feedbackCampaigns} from '../world/feedback-campaigns';

const campaignsAnswer = answerFor<typeof CampaignsHttpSchema>();

const answer = z.object({score: z.number(), comment: z.optional(z.string())});

export const routes: Routes = (app, context) => {
  const answers = context.store(createCampaignAnswers);

  app.get('/feedback_campaigns', async () => campaignsAnswer({campaigns: [...feedbackCampaigns]}));

  app.post<{Params: {id: string}}>('/feedback_campaigns/:id/answers', async (request, reply) => {
    const {id} = request.params;
    if (!feedbackCampaigns.some(campaign => campaign.id === id)) throw notFound('Этот вопрос уже не задаём');
    answers.current.add(id, read(answer, request.body));
    return reply.code(204).send();
  });
};
