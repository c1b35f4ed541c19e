import {Config} from '@lmco/core-config';
import type {PickedMedia} from '@lmco/core-device';
import {provideEnv} from '@lmco/core-runtime';
import {apiClient} from '@lmco/smodule-http';
import {redact} from '@lmco/smodule-monitoring';
import {instanceModuleId as eventsModuleId} from '../events/ids';
import {SessionDebugger} from '../session-debugger';
import {getRecordedActions} from './actions-recording';
import type {BugReport} from './messages';

const URL_TEMPLATE = 'bug_reports/{id}';
const LATEST_EVENTS = 50;
/** A video takes long to upload over a bad network. */
const TIMEOUT_MS = 300_000;

/** Returns everything that helps to find the fault, without secrets. */
const describeReport = (report: BugReport) => {
  const env = provideEnv('bug-reporter', undefined);
  const {appVersion, buildNumber} = env.appSystemInfo;
  return redact({
    ...report,
    time: env.currentTime,
    app: {version: appVersion, build: buildNumber, platform: env.platform, environment: Config.ENV_NAME},
    session: SessionDebugger.getRecords(),
    actions: getRecordedActions(),
    events: env.state.get(eventsModuleId)?.data.analyticEvents.slice(0, LATEST_EVENTS) ?? [],
  });
};

const sendFile = async (url: string, {uri, type}: PickedMedia): Promise<void> => {
  const body = await (await fetch(uri)).blob();
  const controller = new AbortController();
  const timer = setTimeout(() => controller.abort(), TIMEOUT_MS);
  try {
    const headers = {'Content-Type': type || body.type || 'application/octet-stream'};
    const {ok, status} = await fetch(url, {method: 'PUT', headers, body, signal: controller.signal});
    if (!ok) throw new Error(`A file of the report was rejected: ${status}`);
  } finally {
    clearTimeout(timer);
  }
};

/** Uploads the files one after another. A second attempt replaces what the first one has uploaded. */
export const sendReport = async (report: BugReport, media: readonly PickedMedia[]): Promise<void> => {
  const url = `bug_reports/${report.id}`;
  await apiClient.put({url, template: URL_TEMPLATE}, {data: describeReport(report)});
  for (const [index, item] of media.entries())
    await sendFile(`${Config.API_BASE}/${url}/files/${index}`, item);
};
