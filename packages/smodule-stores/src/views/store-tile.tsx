import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ImageWithFallback, PressableScalingCard, Typography} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {View} from 'react-native';
import {isClosedNow} from '../delivery-info';
import type {Store} from '../records';
import {RetailerFakeLogo, usePicture} from './retailer-emblem';
import {describeTime} from './store-card';

type Props = {
  readonly store: Store;
  readonly onPress: (store: Store) => void;
  readonly width?: number;
  /** Of the picture. */
  readonly height?: number;
  readonly testID?: string;
};

/** A shop in a row of shops: its mark, its name, and when it comes. */
export const StoreTile = memo(({store, onPress, width = 100, height = 64, testID}: Props) => {
  const {styles} = useStyles(stylesheet, {isClosed: isClosedNow(store)});
  const {name, appearance} = store.retailer;
  const source = usePicture(appearance?.logoImage);
  return (
    <PressableScalingCard testID={testID} onPress={() => onPress(store)} style={{width}}>
      <View style={[styles.picture, {height, backgroundColor: appearance?.backgroundColor}]}>
        {source ? (
          <ImageWithFallback source={source} style={styles.mark} />
        ) : (
          <RetailerFakeLogo name={name} style={styles.letter} />
        )}
      </View>
      <Typography.BodySBold numberOfLines={2} style={styles.name}>
        {name}
      </Typography.BodySBold>
      <Typography.BodyS numberOfLines={1} style={styles.time}>
        {describeTime(store)}
      </Typography.BodyS>
    </PressableScalingCard>
  );
});

const stylesheet = createStyleSheet(({colors, components, paddings, roundings}) => ({
  picture: {
    ...components.hidden,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: roundings.x8,
    backgroundColor: colors.surface.surfaceSolidSecondary,
    variants: {isClosed: {true: {opacity: 0.5}}},
  },
  mark: {width: '92%', height: '92%'},
  letter: {width: '100%', height: '100%'},
  name: {marginTop: paddings.x3, marginHorizontal: paddings.x2},
  time: {marginTop: paddings.x1, marginHorizontal: paddings.x2, color: colors.text.textTertiary},
}));
