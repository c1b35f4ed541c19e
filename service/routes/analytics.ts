import * as z from '@lmco/core-schema';
import type {Routes} from '../context';
import {notFound, read} from '../errors';

const nonEmptyList = <S extends z.AnySchema>(entry: S) =>
  z.array(entry).check(z.minLength(1), z.maxLength(100));

const eventsSchema = z.object({
  batch: nonEmptyList(
    z.looseObject({
      messageId: z.string(),
      time: z.number(),
      anonymousId: z.string(),
      type: z.enum(['track', 'identify']),
    }),
  ),
});
const clickstreamSchema = z.object({
  entries: nonEmptyList(z.looseObject({type: z.string(), time: z.number()})),
});
const reportsSchema = z.object({
  reports: nonEmptyList(z.looseObject({kind: z.enum(['event', 'transaction']), time: z.number()})),
});
const attributionSchema = z.object({
  tracker: z.string(),
  entries: nonEmptyList(z.looseObject({type: z.string()})),
});
const linkSchema = z.object({url: z.string().check(z.refine(URL.canParse)), scheme: z.string()});

/** Where the short links of campaigns lead, by the last part of their address. */
const campaignLinks: Record<string, string> = {goals: 'goals', invite: 'landing'};

/** Routes for analytics and error reports. Nothing is stored, because the log of requests contains it all. */
export const routes: Routes = app => {
  const acceptReports = (path: string, schema: z.AnySchema) =>
    app.post(path, async (request, reply) => {
      read(schema, request.body);
      return reply.status(204).send();
    });
  acceptReports('/analytics', eventsSchema);
  acceptReports('/clickstream', clickstreamSchema);
  acceptReports('/error_reports', reportsSchema);
  acceptReports('/attribution', attributionSchema);

  app.get('/analytics', async ({protocol, host}) => ({
    dataPlaneUrl: `${protocol}://${host}/analytics`,
  }));

  app.post('/attribution/links', async request => {
    const {url, scheme} = read(linkSchema, request.body);
    const target = campaignLinks[new URL(url).pathname.split('/').at(-1) ?? ''];
    if (target === undefined) throw notFound('Такой ссылки нет');
    return {deeplink: `${scheme}://${target}`};
  });
};
