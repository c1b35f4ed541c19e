import type {StateProvider} from '@lmco/core-runtime';
import {useSpawnedModule} from '@lmco/core-runtime/views';
import {createStyleSheet, setTransparency, useStyles} from '@lmco/dsgn-sstm';
import {Loader} from '@lmco/dsgn-sstm/views';
import {instanceModuleId as globalLoaderId} from '@lmco/smodule-global-loader';
import {useIsTakingLong} from '@lmco/utils-views';
import {memo} from 'react';
import {View} from 'react-native';
import type {Msg} from '../messages';
import type {State} from '../state';

/** Hidden while the loader of the whole app is visible, so that there are never two. */
const select = ({data}: State, provider: StateProvider): boolean =>
  data.isStoreSelecting && !provider.getStateForId(globalLoaderId)?.get().visible;

/** Stores usually open faster than this, and an overlay that only flashes looks like an error. */
const OVERLAY_DELAY_MS = 300;

const Overlay = () => {
  const {styles} = useStyles(stylesheet);
  const isOverlayVisible = useIsTakingLong(OVERLAY_DELAY_MS);
  return (
    <View style={[styles.cover, isOverlayVisible && styles.veil]} testID="StoreScreenLoader">
      {isOverlayVisible ? <Loader size="m" loaderStyle="primary" /> : null}
    </View>
  );
};

/** Blocks presses on the screen while a store opens, and shows a loader if that takes long. */
export const StoreScreenLoader = memo(({instanceID}: {readonly instanceID: string}) => {
  const [isStoreSelecting] = useSpawnedModule<State, Msg, boolean>(instanceID, select);
  return isStoreSelecting ? <Overlay /> : null;
});

const stylesheet = createStyleSheet(({colors, components}) => ({
  cover: {
    ...components.aic,
    position: 'absolute',
    inset: 0,
    justifyContent: 'center',
    zIndex: 3,
  },
  veil: {backgroundColor: setTransparency(colors.surface.surfacePrimary, 0.7)},
}));
