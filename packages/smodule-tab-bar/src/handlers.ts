import {regEffect} from '@lmco/core-runtime';
import {service} from '@lmco/smodule-navigation';
import {effectMsgs} from './effects';

regEffect(effectMsgs.closeOverFirst, ({data}) =>
  service.ref.dispatch({type: 'POP_TO_TOP', target: data.stackKey}),
);
