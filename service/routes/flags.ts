import * as z from '@lmco/core-schema';
import type {Routes} from '../context';
import {read} from '../errors';

const platform = z.enum(['android', 'ios']);
const labels = z.optional(z.string());

export const routes: Routes = (app, context) => {
  const answer = (names = '') => ({
    data: {status: 'ok', groups: context.flags.groups(names === '' ? undefined : names.split(','))},
  });

  app.get('/ab/v1/multiple-entity-split', async request =>
    answer(read(z.object({version: z.string(), platform, labels}), request.query).labels),
  );
  app.get('/ab/v1/multiple_features_split', async request =>
    answer(read(z.object({version: z.string(), matchPlatform: platform, labels}), request.query).labels),
  );
};
