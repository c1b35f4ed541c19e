import type {HttpAnswer} from '@lmco/smodule-http';
import {publicHttpApi} from '@lmco/smodule-http';
import type {SurveysAnswer} from './server';
import {SurveysHttpSchema, surveyPaths} from './server';
import type {FormData} from './state';
import type {Surveys} from './surveys';

export const requestHandlers = {
  fetchSurveys: (model: Surveys, isLowPriority: boolean): Promise<HttpAnswer<SurveysAnswer>> => {
    const resultMsg = model.getCb<HttpAnswer<SurveysAnswer>>('fetchSurveys');
    return model.execCb(
      resultMsg,
      publicHttpApi.get({
        path: surveyPaths.list(),
        schema: SurveysHttpSchema,
        isLowPriority,
        invoker: {moduleId: model.id, resultMsg},
      }),
    );
  },
  marAsCompleted: (model: Surveys, surveyId: number, answers: FormData): Promise<HttpAnswer> => {
    const resultMsg = model.getCb<HttpAnswer>('completeSurvey');
    return model.execCb(
      resultMsg,
      publicHttpApi.post({
        path: surveyPaths.complete(surveyId),
        data: {answers},
        isBackgroundTask: true,
        invoker: {moduleId: model.id, resultMsg},
      }),
    );
  },
};
