import type {Report} from '../packages/system/smodule-monitoring/src/delivery';
import type {ServiceControl} from './control';

/** How many requests a failure report contains. */
const LAST_REQUESTS = 30;
/** Requests that failure reports leave out, because they don't explain a failure. */
const UNRELATED_REQUESTS = /^\/(analytics|attribution|clickstream|error_reports|generate_204|pictures)\b/;

export const describeError = (error: unknown): string =>
  error instanceof Error ? (error.stack ?? error.message) : String(error);

/** Returns the errors that the app has reported. */
export const getReportedErrors = async (service: ServiceControl) => {
  const requests = await service.requests('POST /error_reports');
  return (
    requests
      // The body is missing until the whole request has arrived.
      .flatMap(({body}) => (body as {reports: readonly Report[]} | null)?.reports ?? [])
      // The other reports measure how long something took.
      .filter(report => report.kind === 'event')
  );
};

/** Returns the part of a failure report that the local service knows: its output, and the last requests. */
export const reportService = async (
  service: ServiceControl,
  output: readonly string[],
): Promise<readonly string[]> => {
  const errors = await getReportedErrors(service);
  const lastRequests = (await service.requests())
    .filter(({path}) => !UNRELATED_REQUESTS.test(path))
    .slice(-LAST_REQUESTS);
  return [
    ...output.map(line => `Local service: ${line}`),
    ...errors.map(error => `Error report of the app: ${JSON.stringify(error).slice(0, 800)}`),
    'Last requests:',
    ...lastRequests.map(({method, path, status}) => `  ${method} ${path}: ${status ?? 'no response'}`),
  ];
};
