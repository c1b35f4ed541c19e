import {makeErrRes, makeSucRes} from '@lmco/core-runtime';
import {asyncQuestion} from '@lmco/effects-async-alert';
import {copyToClipboard} from '@lmco/effects-device';
import {notifyCopied} from './copied';
import type {ShareContent, Sharing} from './share.types';
import {SHARE_FILE_ERROR, toText} from './share.types';
import {t} from './texts';

const isCancelled = (error: unknown): boolean => error instanceof Error && error.name === 'AbortError';

const shareOrCopy = async (content: ShareContent): Promise<void> => {
  const {title, message, url} = content;
  try {
    await navigator.share({title, text: message, url});
    return;
  } catch (error) {
    if (isCancelled(error)) return;
  }
  // Most desktop browsers have no share sheet, so the text is copied and the customer can paste it.
  await copyToClipboard(toText(content));
  notifyCopied(t(url === undefined ? 'textCopied' : 'linkCopied'));
};

export const sharing: Sharing = {
  share: async content => {
    try {
      await shareOrCopy(content);
    } catch {
      // Browsers allow both only shortly after a press. If creating the link took longer, ask for another press.
      const answer = await asyncQuestion(
        t(content.url === undefined ? 'textReady' : 'linkReady'),
        '',
        {id: 'cancel', text: t('cancel'), style: 'cancel'},
        {id: 'share', text: t('share')},
      );
      if (answer === 'share') await shareOrCopy(content);
    }
  },
  shareFile: async ({path, message}) => {
    try {
      const link = document.createElement('a');
      link.href = path;
      link.download = message ?? '';
      // Browsers open a file from another host instead of saving it, so a new tab keeps the app open.
      link.target = '_blank';
      link.rel = 'noopener';
      link.click();
      return makeSucRes(undefined);
    } catch {
      return makeErrRes(SHARE_FILE_ERROR.OPENING_FAILED);
    }
  },
};
