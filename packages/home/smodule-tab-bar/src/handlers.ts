import {regEffect} from '@lmco/core-runtime';
import {findRoute, service} from '@lmco/smodule-navigation';
import {effectMsgs} from './effects';

regEffect(effectMsgs.closeOverFirst, ({data}) =>
  service.ref.dispatch({type: 'POP_TO_TOP', target: data.stackKey}),
);

// By its parameters: a tab that has just been opened with some pages has no stack yet that could be told.
regEffect(effectMsgs.beginAnew, ({data: {tab, screen}}) => {
  const source = findRoute(service.ref.getRootState(), tab)?.key;
  const payload = {params: {state: {routes: [{name: screen}]}}};
  if (source !== undefined) service.ref.dispatch({type: 'SET_PARAMS', payload, source});
});
