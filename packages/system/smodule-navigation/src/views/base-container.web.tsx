import {BaseNavigationContainer} from '@react-navigation/native';
import {useEffect, useImperativeHandle, useRef} from 'react';
import type {AppContainerRef, BaseContainer as Type} from './base-container.types';
import {renamePage} from './page-name.web';

/**
 * Without the library's code for addresses, because `joinBrowserHistory` handles them. This makes the library
 * a tenth smaller.
 */
export const BaseContainer: Type = ({ref, nameOf, ...props}) => {
  const container = useRef<AppContainerRef>(null);
  useImperativeHandle(ref, () => container.current!);
  useEffect(() => {
    const {current} = container;
    const rename = (options: object | undefined) => {
      const {title} = (options ?? {}) as {readonly title?: string};
      document.title = nameOf(title);
      renamePage(title);
    };
    rename(current?.getCurrentOptions());
    return current?.addListener('options', ({data}) => rename(data.options));
  }, [nameOf]);
  return <BaseNavigationContainer {...props} ref={container as never} />;
};
