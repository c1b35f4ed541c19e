/*
 * Lays a half-transparent cover with a spinner over the store page while the module's state says
 * that a store is being selected. It gives way to the global loader whenever that one is visible.
 */
import type {StateProvider} from '@lmco/core-runtime';
import {useSpawnedModule} from '@lmco/core-runtime/views';
import {createStyleSheet, setTransparency, useStyles} from '@lmco/dsgn-sstm';
import {Loader} from '@lmco/dsgn-sstm/views';
import {instanceModuleId as globalLoaderId} from '@lmco/smodule-global-loader';
import {memo} from 'react';
import {View} from 'react-native';
import type {Msg} from '../messages';
import type {State} from '../state';

/** The choice itself covers the whole app: two loaders would turn one above the other. */
const select = ({data}: State, provider: StateProvider): boolean =>
  data.isStoreSelecting && !provider.getStateForId(globalLoaderId)?.get().visible;

/** Covers the page while a store is being opened. */
export const StoreScreenLoader = memo(({instanceID}: {readonly instanceID: string}) => {
  // If the global loader has no state yet, `?.` yields undefined, which counts as not visible, so
  // this loader is shown.
  const [isStoreSelecting] = useSpawnedModule<State, Msg, boolean>(instanceID, select);
  const {styles} = useStyles(stylesheet);
  return isStoreSelecting ? (
    <View style={styles.cover} testID="StoreScreenLoader">
      <Loader size="m" loaderStyle="primary" />
    </View>
  ) : null;
});

/**
 * `inset: 0` stretches the cover to the edges of its parent, so it has to be rendered directly
 * inside the element that spans the page.
 */
const stylesheet = createStyleSheet(({colors, components}) => ({
  cover: {
    ...components.aic,
    position: 'absolute',
    inset: 0,
    justifyContent: 'center',
    zIndex: 3,
    backgroundColor: setTransparency(colors.surface.surfacePrimary, 0.7),
  },
}));
