import type {PickedMedia} from '@lmco/core-device';
import type {MessageOf, Result, SpawnAnswer} from '@lmco/core-runtime';
import {e, m, singleModule} from '@lmco/core-runtime';
import type {FormResult} from '@lmco/smodule-form';
import type {NoParams} from '@lmco/smodule-navigation';
import type {State} from './update';

export const BugReporterScreenName = 'BugReporterScreen';

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [BugReporterScreenName]: NoParams;
  }
}

/** Maximum number of photos and videos, for one selection and for a report. */
export const MAX_MEDIA_LIMIT = 5;

/** Data that a page in the panel's web view has sent to the app. */
export type WebviewData = {readonly url: string; readonly data: string};

export const msgs = m.messages({
  open: m.payload('void'),
  closePressed: m.payload('void'),
  leavedFromScreen: m.payload('void'),
  formSpawned: m.payload<SpawnAnswer>(),
  sendPressed: m.payload('void'),
  formValidated: m.payload<FormResult>(),
  formSubmitted: m.payload<Result<undefined>>(),
  attachMediaPressed: m.payload('void'),
  mediaPicked: m.payload<readonly PickedMedia[]>(),
  pickingFailed: m.payload('void'),
  clearAttachedMediaPressed: m.payload('void'),
  handleWebviewData: m.payload<WebviewData>(),
});
export type Msg = MessageOf<typeof msgs>;

export const bugReporter = singleModule<Msg, State>('smodule-bug-reporter', 'smodule');

export type BugReport = {
  /** Stays the same at every attempt to send the report. */
  readonly id: string;
  readonly text: string;
  readonly webviewData?: WebviewData;
};

export const effects = e.effects(
  {
    launchMediaPicker: e.payload('void'),
    sendReport: e.payload<{readonly report: BugReport; readonly media: readonly PickedMedia[]}>(),
  },
  '@smodule-bug-reporter',
);

export const LaunchMediaPicker = effects.launchMediaPicker();
