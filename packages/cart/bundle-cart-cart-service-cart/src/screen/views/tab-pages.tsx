import {type ReactNode, useRef} from 'react';
import {StyleSheet, View} from 'react-native';
import type {TabRoute} from '../state';

type Props = {
  readonly routes: readonly TabRoute[];
  readonly index: number;
  readonly renderPage: (route: TabRoute, isFocused: boolean) => ReactNode;
};

/**
 * One page over the other. A page is drawn when it is first opened, and stays where it was scrolled to. They don't stand
 * side by side: items are swept aside by themselves, and a browser would move to whatever has the focus.
 */
export const TabPages = ({routes, index, renderPage}: Props) => {
  const opened = useRef(new Set<string>());
  const shownKey = routes[index]?.key;
  if (shownKey !== undefined) opened.current.add(shownKey);
  return (
    <View style={styles.pages}>
      {routes
        .filter(({key}) => opened.current.has(key))
        .map(route => {
          const isFocused = route.key === shownKey;
          return (
            <View
              key={route.key}
              style={[styles.page, isFocused ? undefined : styles.hidden]}
              aria-hidden={!isFocused}
              importantForAccessibility={isFocused ? 'auto' : 'no-hide-descendants'}
            >
              {renderPage(route, isFocused)}
            </View>
          );
        })}
    </View>
  );
};

const styles = StyleSheet.create({
  pages: {flex: 1},
  page: {position: 'absolute', inset: 0},
  // Phones don't know the last one: there the page lets presses through, and readers pass it over.
  hidden: {opacity: 0, pointerEvents: 'none', ...({visibility: 'hidden'} as object)},
});
