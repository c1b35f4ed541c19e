import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ImageWithFallback} from '@lmco/dsgn-sstm/views';
import type {ProductBadgeSet} from '@lmco/smodule-products';
import {combineTestID} from '@lmco/utils-views';
import {memo, useMemo} from 'react';
import {View} from 'react-native';

type Props = {readonly badges?: ProductBadgeSet | null | undefined; readonly testID?: string};

/** The pictures on the photo of a gift. */
export const GiftBadges = memo(({badges, testID}: Props) => {
  const {styles} = useStyles(stylesheet);
  const topLeft = badges?.topLeft;
  const pictures = useMemo(
    () =>
      topLeft?.flatMap(({id, type, image}) =>
        type === 'IMAGE' ? {id, source: image ? {uri: image} : undefined} : [],
      ) ?? [],
    [topLeft],
  );
  return topLeft?.length ? (
    <View style={styles.box}>
      {pictures.map(({id, source}) => (
        <ImageWithFallback
          key={id}
          source={source}
          resizeMode="contain"
          style={styles.picture}
          testID={combineTestID(testID, 'GiftBadge')}
        />
      ))}
    </View>
  ) : null;
});

const stylesheet = createStyleSheet(() => ({
  box: {flexDirection: 'row', width: 150, height: 72},
  picture: {flex: 1},
}));
