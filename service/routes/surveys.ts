import * as z from '@lmco/core-schema';
import type {SurveysHttpSchema} from '../../packages/account/smodule-surveys/src/server';
import {answerFor} from '../answer';
import type {Routes} from '../context';
import {notFound, read} from '../errors';
import {createSurveyAnswers, surveys} from '../world/surveys';

const surveysAnswer = answerFor<typeof SurveysHttpSchema>();

const completion = z.object({
  answers: z.array(
    z.object({question_uuid: z.string(), answer_uuid: z.string(), value: z.optional(z.string())}),
  ),
});

export const routes: Routes = (app, context) => {
  const given = context.store(createSurveyAnswers);

  app.get('/surveys', async request =>
    surveysAnswer({surveys: given.current.openFor(context.customer(request).id)}),
  );

  app.post<{Params: {id: string}}>('/surveys/:id/complete', async (request, reply) => {
    const account = context.customer(request);
    const {answers} = read(completion, request.body);
    const id = Number(request.params.id);
    if (!surveys.some(survey => survey.id === id)) throw notFound('Такого опроса нет');
    given.current.complete(account.id, id, answers);
    return reply.code(204).send();
  });
};
