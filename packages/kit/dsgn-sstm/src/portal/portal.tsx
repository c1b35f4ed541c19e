import {NavigationContext, NavigationRouteContext} from '@react-navigation/native';
import {type PropsWithChildren, useContext, useId, useLayoutEffect, useSyncExternalStore} from 'react';
import {StyleSheet, View} from 'react-native';
import {StillContext, useIsStill} from '../pressing/hold-still';
import {portalLayers} from './layers';

/**
 * Draws its content in the portal's host, above all screens. Of the contexts around the portal, only those of
 * the screen and of a form that is held still reach it there: content that needs another one brings its provider along.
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

/** The app's root holds one. Touches beside its contents pass through. */
export const PortalHost = () =>
  useSyncExternalStore(portalLayers.subscribe, portalLayers.read, portalLayers.read).map(([id, content]) => (
    <View key={id} style={styles.layer}>
      {content}
    </View>
  ));

const styles = StyleSheet.create({layer: {...StyleSheet.absoluteFill, pointerEvents: 'box-none'}});
