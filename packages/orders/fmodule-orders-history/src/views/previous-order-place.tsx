import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Rectangle, Skeleton} from '@lmco/dsgn-sstm/views';
import {useIsPreviousOrderAwaited} from '@lmco/smodule-order-repository/views';
import {View} from 'react-native';

const PHOTOS = [1, 2, 3, 4];

/** As high as the card of the last order: goods lie below it, and wouldn't wait for it. */
export const PreviousOrderPlace = () => {
  const {styles} = useStyles(stylesheet);
  return useIsPreviousOrderAwaited() ? (
    <View style={styles.card}>
      <Skeleton padding={0}>
        <Rectangle width={168} height={26} radius={8} />
        <Rectangle width={212} height={12} radius={4} marginTop={2} marginBottom={14} />
        <View style={styles.photos}>
          {PHOTOS.map(photo => (
            <Rectangle key={photo} width={48} height={48} radius={8} />
          ))}
        </View>
      </Skeleton>
    </View>
  ) : null;
};

const stylesheet = createStyleSheet(({colors, paddings, roundings}) => ({
  card: {
    marginHorizontal: paddings.x8,
    padding: paddings.x8,
    borderRadius: roundings.x10,
    backgroundColor: colors.surface.surfacePrimary,
  },
  photos: {flexDirection: 'row', gap: paddings.x4},
}));
