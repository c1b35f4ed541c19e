import type {Env, MessageOf, Update} from '@lmco/core-runtime';
import {m, makeUpdate, next, none, pair} from '@lmco/core-runtime';
import {makeCopyToClipboardEffect} from '@lmco/effects-device';
import type {OrdInfo} from '@lmco/fmodule-ads-banners';
import {isWebPage} from '@lmco/fmodule-ads-web-view';
import {makeOpenUrlInAppBrowserEffect} from '@lmco/smodule-browser';
import {makeCloseScreenEffect} from '@lmco/smodule-navigation';
import {makeSnackbarShowEffect} from '@lmco/smodule-snackbar';
import {ADS_ORD_BOTTOM_SHEET, adsOrd, type OrdFlags} from './ids';
import {t} from './texts';

export const msgs = m.messages({
  COPY_LINK_PRESSED: m.payload('void'),
  DESCRIPTION_PRESSED: m.payload('void'),
  BOTTOM_SHEET_CLOSED: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;

export type State = {
  readonly type: 'READY';
  readonly data: {readonly ordInfo: OrdInfo; readonly copyLink?: string | undefined};
};

type OrdEnv = Env<OrdFlags>;

export const init = ({flags: {ordInfo}}: OrdEnv): Update<State> =>
  next({type: 'READY', data: {ordInfo, copyLink: ordInfo.link || undefined}});

export const update = makeUpdate<State, Msg, OrdEnv>({
  COPY_LINK_PRESSED: state => {
    const {copyLink} = state.data;
    return pair(
      state,
      copyLink ? [makeCopyToClipboardEffect(copyLink), makeSnackbarShowEffect({text: t('copied')})] : none(),
    );
  },
  DESCRIPTION_PRESSED: state => {
    const url = state.data.ordInfo.ordDescriptionLink ?? '';
    return pair(state, isWebPage(url) ? makeOpenUrlInAppBrowserEffect({url}) : none());
  },
  BOTTOM_SHEET_CLOSED: state => pair(state, makeCloseScreenEffect(ADS_ORD_BOTTOM_SHEET)),
});

export const moduleDefinition = adsOrd.define({init, update});
