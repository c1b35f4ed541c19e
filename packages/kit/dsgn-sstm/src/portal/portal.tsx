import {NavigationContext, NavigationRouteContext} from '@react-navigation/native';
import {type PropsWithChildren, useContext, useId, useLayoutEffect, useSyncExternalStore} from 'react';
import {StyleSheet, View} from 'react-native';
import {StillContext, useIsStill} from '../pressing/hold-still';
import {portalLayers} from './layers';

/**
 * Renders its content in `PortalHost`, above all screens. Only the contexts of the navigation and of
 * `HoldStill` are passed on. Content that needs another context must bring its own provider.
 */
export const Portal = ({children}: PropsWithChildren) => {
  const id = useId();
  const navigation = useContext(NavigationContext);
  const route = useContext(NavigationRouteContext);
  const isStill = useIsStill();
  useLayoutEffect(() => {
    const content = (
      <NavigationContext value={navigation}>
        <NavigationRouteContext value={route}>
          <StillContext value={isStill}>{children}</StillContext>
        </NavigationRouteContext>
      </NavigationContext>
    );
    portalLayers.show(id, content);
  }, [id, children, navigation, route, isStill]);
  useLayoutEffect(() => () => portalLayers.hide(id), [id]);
  return null;
};

/** Mounted once in the app's root. Touches outside its content pass through. */
export const PortalHost = () =>
  useSyncExternalStore(portalLayers.subscribe, portalLayers.read, portalLayers.read).map(([id, content]) => (
    <View key={id} style={styles.layer}>
      {content}
    </View>
  ));

const styles = StyleSheet.create({layer: {...StyleSheet.absoluteFill, pointerEvents: 'box-none'}});
