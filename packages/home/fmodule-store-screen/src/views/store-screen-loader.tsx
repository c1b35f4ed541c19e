import type {StateProvider} from '@lmco/core-runtime';
import {useSpawnedModule} from '@lmco/core-runtime/views';
import {createStyleSheet, setTransparency, useStyles} from '@lmco/dsgn-sstm';
import {Loader} from '@lmco/dsgn-sstm/views';
import {instanceModuleId as globalLoaderId} from '@lmco/smodule-global-loader';
import {useIsLate} from '@lmco/utils-views';
import {memo} from 'react';
import {View} from 'react-native';
import type {Msg} from '../messages';
import type {State} from '../state';

/** The choice itself covers the whole app: two loaders would turn one above the other. */
const select = ({data}: State, provider: StateProvider): boolean =>
  data.isStoreSelecting && !provider.getStateForId(globalLoaderId)?.get().visible;

/** Mostly the store is there sooner, and a veil that only flashes looks like a fault. */
const SEEN_AFTER_MS = 300;

const Cover = () => {
  const {styles} = useStyles(stylesheet);
  const isSeen = useIsLate(SEEN_AFTER_MS);
  return (
    <View style={[styles.cover, isSeen && styles.veil]} testID="StoreScreenLoader">
      {isSeen ? <Loader size="m" loaderStyle="primary" /> : null}
    </View>
  );
};

/** Takes the page's presses while a store is being opened, and says so if that takes long. */
export const StoreScreenLoader = memo(({instanceID}: {readonly instanceID: string}) => {
  const [isStoreSelecting] = useSpawnedModule<State, Msg, boolean>(instanceID, select);
  return isStoreSelecting ? <Cover /> : null;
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
