import {type ReactNode, useRef} from 'react';
import {StyleSheet, View} from 'react-native';
import type {TabRoute} from '../state';

type Props = {
  readonly routes: readonly TabRoute[];
  readonly index: number;
  readonly renderPage: (route: TabRoute, isFocused: boolean) => ReactNode;
};

/**
 * The contents of the tabs, on top of each other. Each renders when it is first opened, and keeps its scroll
 * position. They aren't side by side, because items need horizontal swipes, and a browser would scroll to
 * whatever has the focus.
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
  // Phones don't support `visibility`. There the hidden tab lets presses through, and screen readers skip it.
  hidden: {opacity: 0, pointerEvents: 'none', ...({visibility: 'hidden'} as object)},
});
