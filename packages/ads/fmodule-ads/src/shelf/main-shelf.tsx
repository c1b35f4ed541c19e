import type {SharedValue} from '@lmco/core-animation/views';
import {useSpawnedModule} from '@lmco/core-runtime/views';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {useEffect} from 'react';
import type {AdsFlags} from '../flags';
import {useSpawnAdsModel} from '../hooks';
import type {Msg} from './messages';
import type {State} from './state';
import {hasShelf} from './state';
import {AdsShelf} from './views/ads-shelf';

export type MainShelfProps = {
  /** Called once there are products to show. */
  readonly markAsVisible: () => void;
  /** Scroll position of the screen. */
  readonly scrollY?: SharedValue<number> | undefined;
  readonly testID?: string | undefined;
};

const PLACEMENT_FLAGS: AdsFlags = {placement: 'SHELF_MAIN_STORE_SELECT', isOnScreen: false};

const hasProducts = (state: State | undefined): boolean => state !== undefined && hasShelf(state);

/** Products of nearby stores, among the shelves of the main page. */
export const AdsMainShelf = ({markAsVisible, scrollY, testID}: MainShelfProps) => {
  const {styles} = useStyles(stylesheet);
  const {instanceID} = useSpawnAdsModel(PLACEMENT_FLAGS);
  const [hasGoods] = useSpawnedModule<State | undefined, Msg, boolean>(instanceID ?? '', hasProducts);
  useEffect(() => {
    if (hasGoods) markAsVisible();
  }, [hasGoods, markAsVisible]);
  return instanceID && hasGoods ? (
    <AdsShelf instanceID={instanceID} scrollY={scrollY} style={styles.shelf} testID={testID} />
  ) : null;
};

const stylesheet = createStyleSheet(({paddings}) => ({shelf: {marginBottom: paddings.x4}}));
