import {makeErrRes, makeSucRes, regEffect} from '@lmco/core-runtime';
import {announceForAccessibility} from './src/announce';
import {announcer} from './src/announcer';
import {effects} from './src/api';

regEffect(effects.accessibilityAnnounce, ({data: {text, delayed = true, queue = true}}) =>
  announceForAccessibility({text, delayed, queue}),
);

regEffect(effects.getIsScreenReaderEnabled, async ({data: {resultMsg}}, dispatch) => {
  const answer = await announcer.isScreenReaderEnabled().then(
    isEnabled => makeSucRes({isEnabled}),
    (error: unknown) => makeErrRes(error),
  );
  dispatch({type: resultMsg, data: answer});
});
