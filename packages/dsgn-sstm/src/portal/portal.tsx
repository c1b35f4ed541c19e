import {NavigationContext, NavigationRouteContext} from '@react-navigation/native';
import {
  type PropsWithChildren,
  type ReactNode,
  useContext,
  useId,
  useLayoutEffect,
  useSyncExternalStore,
} from 'react';
import {StyleSheet, View} from 'react-native';

type Entries = readonly (readonly [id: string, content: ReactNode])[];

let entries: Entries = [];
const listeners = new Set<() => void>();

const change = (next: Entries) => {
  entries = next;
  for (const listener of listeners) listener();
};

const subscribe = (listener: () => void) => {
  listeners.add(listener);
  return () => {
    listeners.delete(listener);
  };
};
const read = () => entries;

/**
 * Draws its content in the portal's host, above all screens. Of the contexts around the portal, only that of
 * the screen reaches it there: content that needs another one brings its provider along.
 */
export const Portal = ({children}: PropsWithChildren) => {
  const id = useId();
  const navigation = useContext(NavigationContext);
  const route = useContext(NavigationRouteContext);
  useLayoutEffect(() => {
    const content = (
      <NavigationContext value={navigation}>
        <NavigationRouteContext value={route}>{children}</NavigationRouteContext>
      </NavigationContext>
    );
    const isKnown = entries.some(([known]) => known === id);
    change(
      isKnown ? entries.map(entry => (entry[0] === id ? [id, content] : entry)) : [...entries, [id, content]],
    );
  }, [id, children, navigation, route]);
  useLayoutEffect(() => () => change(entries.filter(([known]) => known !== id)), [id]);
  return null;
};

/** The app's root holds one. Touches beside its contents pass through. */
export const PortalHost = () =>
  useSyncExternalStore(subscribe, read, read).map(([id, content]) => (
    <View key={id} style={styles.layer}>
      {content}
    </View>
  ));

const styles = StyleSheet.create({layer: {...StyleSheet.absoluteFill, pointerEvents: 'box-none'}});
