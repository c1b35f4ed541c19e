import {regEffect} from '@lmco/core-runtime';
import {whenIdle} from '@lmco/core-utils';
import {screenTouches} from '@lmco/dsgn-sstm';
import {loadScreenByName, service} from '@lmco/smodule-navigation';
import {effects} from './effects';
import {msgs} from './messages';

regEffect(effects.watchScreenAndTouches, (_, dispatch, addOnDispose) => {
  const getPage = () => service.ref.getCurrentRoute()?.key;
  let lastRouteKey = getPage();
  addOnDispose(
    service.ref.addListener('state', () => {
      const key = getPage();
      if (key === lastRouteKey) return;
      lastRouteKey = key;
      dispatch(msgs.screenChanged());
    }),
  );
  // A mouse wheel triggers this at each step of a scroll. Looking up the current route each time would delay
  // the frames.
  const reportTouch = () => dispatch(msgs.pageTouched(lastRouteKey ?? getPage() ?? ''));
  // The customer may have touched this screen before the module started, or only the one before it.
  if (screenTouches.lastAt > service.ref.shownAt) reportTouch();
  addOnDispose(screenTouches.subscribe(reportTouch));
});

regEffect(effects.loadScreen, ({data: {window, screen}}, dispatch) => {
  loadScreenByName(screen).then(
    () => dispatch(msgs.screenLoaded({window})),
    () => dispatch(msgs.cancelPopUp({window})),
  );
});

regEffect(effects.chooseWhenIdle, (_, dispatch) => void whenIdle().then(() => dispatch(msgs.choosePopUp())));
