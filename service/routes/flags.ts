import * as z from '@lmco/core-schema';
import type {Routes} from '../context';
import {read} from '../errors';
import {servicePaths} from '../paths';

const platform = z.enum(['android', 'ios']);
const labels = z.optional(z.string());

export const flagRoutes: Routes = (app, context) => {
  const answer = (names = '') => ({
    data: {status: 'ok', groups: context.flags.groups(names === '' ? undefined : names.split(','))},
  });

  app.get(servicePaths.featureFlags, async request =>
    answer(read(z.object({version: z.string(), platform, labels}), request.query).labels),
  );
  app.get(servicePaths.codePushFlag, async request =>
    answer(read(z.object({version: z.string(), matchPlatform: platform, labels}), request.query).labels),
  );
};
