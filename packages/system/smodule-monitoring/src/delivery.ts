import {Config} from '@lmco/core-config';
import {Outbox, postJson} from '@lmco/core-outbox';
import {provideEnv} from '@lmco/core-runtime';
import type {MonitorEvent} from './error-monitor';
import {setEventSender} from './error-monitor';
import type {Transaction} from './performance';
import {setTransactionSender} from './performance';

/** Where a report was made, and for which customer. */
type ReportContext = {
  readonly environment: string;
  readonly release: string;
  readonly build: string;
  readonly platform: string;
  readonly userId: string | null;
  readonly screen?: string;
};

export type Report = (
  | ({readonly kind: 'event'} & MonitorEvent)
  | ({readonly kind: 'transaction'} & Transaction)
) &
  ReportContext;

/** The share of customers whose durations are reported. They tell as much as those of all customers. */
const MEASURED_SHARE = 0.1;

const getReportContext = (): ReportContext => {
  const env = provideEnv('error-monitor', undefined);
  const {appVersion, buildNumber} = env.appSystemInfo;
  return {
    environment: Config.ENV_NAME,
    release: appVersion,
    build: buildNumber,
    platform: env.platform,
    userId: env.userId,
    screen: env.currentRoute?.name,
  };
};

const outbox = new Outbox<Report>({storageKey: 'errorReports', maxParcels: 5});

/** Resolves when all reports are stored, so that they aren't lost when the app ends. */
export const waitUntilReportsStored = (): Promise<void> => outbox.waitUntilStored();

const printEvent = ({exception, message, tags, breadCrumbs}: MonitorEvent): void => {
  const [error] = exception?.values ?? [];
  const log = tags?.during === undefined ? console.warn : console.error;
  // The last two breadcrumbs of a failed request name its address, and the fields that don't match the schema.
  const details = breadCrumbs.slice(-2).map(({data}) => data);
  log(error ? `${error.type}: ${error.value}` : message, details, error?.stack ?? '', tags?.during ?? '');
};

const {ERROR_MONITOR_URL, IS_DEV_ENV} = Config;
/** Sending starts after this delay, so that the startup has the network and the storage to itself. */
const SENDING_DELAY_MS = 5000;

export const startDelivery = (): void => {
  setEventSender(event => {
    // Errors of the app itself are also printed on the device.
    if (IS_DEV_ENV || !ERROR_MONITOR_URL || event.tags?.during !== undefined) printEvent(event);
    if (ERROR_MONITOR_URL) outbox.add({kind: 'event', ...event, ...getReportContext()});
  });
  if (!ERROR_MONITOR_URL) return;
  if (IS_DEV_ENV || Math.random() < MEASURED_SHARE)
    setTransactionSender(transaction =>
      outbox.add({kind: 'transaction', ...transaction, ...getReportContext()}),
    );
  setTimeout(() => void outbox.open(reports => postJson(ERROR_MONITOR_URL, {reports})), SENDING_DELAY_MS);
};
