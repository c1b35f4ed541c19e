import {type PropsWithChildren, type ReactNode, useId, useLayoutEffect, useSyncExternalStore} from 'react';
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

/** Draws its content in the portal's host, above all screens. Contexts around the portal don't reach it there. */
export const Portal = ({children}: PropsWithChildren) => {
  const id = useId();
  useLayoutEffect(() => {
    const isKnown = entries.some(([known]) => known === id);
    change(
      isKnown
        ? entries.map(entry => (entry[0] === id ? [id, children] : entry))
        : [...entries, [id, children]],
    );
  }, [id, children]);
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
