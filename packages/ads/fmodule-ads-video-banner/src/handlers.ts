import {makeSucRes, regEffect} from '@lmco/core-runtime';
import {toError} from '@lmco/core-utils';
import {makeParseVastEffect} from './effects';
import {msgs} from './messages';
import {parseVast} from './parse';

regEffect(makeParseVastEffect, async ({data: {vastURL}}, dispatch) => {
  const answer = await parseVast(vastURL).then(makeSucRes, (error: unknown) => ({
    ok: false as const,
    error: toError(error),
  }));
  dispatch(msgs.receiveVastResponse(answer));
});
