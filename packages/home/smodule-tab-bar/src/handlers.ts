import {regEffect} from '@lmco/core-runtime';
import {findRoute, service} from '@lmco/smodule-navigation';
import {effectMsgs} from './effects';

regEffect(effectMsgs.popToFirstScreen, ({data}) =>
  service.ref.dispatch({type: 'POP_TO_TOP', target: data.stackKey}),
);

// The screen is set in the tab's parameters, because a tab that was just opened has no stack yet that could
// handle an action.
regEffect(effectMsgs.resetTab, ({data: {tab, screen}}) => {
  const source = findRoute(service.ref.getRootState(), tab)?.key;
  const payload = {params: {state: {routes: [{name: screen}]}}};
  if (source !== undefined) service.ref.dispatch({type: 'SET_PARAMS', payload, source});
});
