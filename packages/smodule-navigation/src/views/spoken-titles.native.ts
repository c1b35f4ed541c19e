import {announceTitle} from '@lmco/fmodule-accessibility-utils';
import {NavigationContainerRefContext} from '@react-navigation/native';
import {useContext, useEffect} from 'react';
import type {ScreenOptions} from '../types';

/**
 * Says the title of each screen that comes to the front. The system's screen reader begins with the first control, which
 * is "back" nearly everywhere.
 */
export const SpokenTitles = (): null => {
  const container = useContext(NavigationContainerRefContext);
  useEffect(() => {
    let last: string | undefined;
    return container?.addListener('options', ({data}) => {
      const {title} = data.options as ScreenOptions;
      const place = `${container.getCurrentRoute()?.key} ${title}`;
      if (place === last) return;
      last = place;
      if (title) announceTitle(title);
    });
  }, [container]);
  return null;
};
