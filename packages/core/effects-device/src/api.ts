import {e} from '@lmco/core-runtime';

export const effects = e.effects(
  {COPY_TO_CLIPBOARD: e.payload<string>(), OPEN_URL: e.payload<string>()},
  'effects-device',
);

export const makeCopyToClipboardEffect = (text: string) => effects.COPY_TO_CLIPBOARD(text);

/** Opens a link with the system: the phone, a messenger, the mail app or the browser. */
export const makeOpenUrlEffect = (url: string) => effects.OPEN_URL(url);
