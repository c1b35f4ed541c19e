import {announceTitle} from '@lmco/fmodule-accessibility-utils';
import {NavigationContainerRefContext} from '@react-navigation/native';
import {useContext, useEffect} from 'react';
import type {ScreenOptions} from '../types';

/**
 * Reads out the title of each screen that comes to the front. The system's screen reader starts with the
 * first control, which is "back" on nearly every screen.
 */
export const SpokenTitles = (): null => {
  const container = useContext(NavigationContainerRefContext);
  useEffect(() => {
    let key: string | undefined;
    let last: string | undefined;
    let lastEventAt = Number.NEGATIVE_INFINITY;
    /** Time of the previous screen's last event. Anything read out until then belongs to that screen. */
    let since = lastEventAt;
    return container?.addListener('options', ({data}) => {
      const {title} = data.options as ScreenOptions;
      const route = container.getCurrentRoute()?.key;
      if (route !== key) {
        key = route;
        last = undefined;
        since = lastEventAt;
      }
      lastEventAt = Date.now();
      if (title === last) return;
      last = title;
      if (title) announceTitle(title, since);
    });
  }, [container]);
  return null;
};
