import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Rectangle, Skeleton} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';

const BLOCK_KEYS = ['first', 'second'];

export const PickupGroupsSkeleton = () => {
  const {styles} = useStyles(stylesheet);
  return BLOCK_KEYS.map(block => (
    <View key={block} style={styles.block}>
      <Skeleton>
        <View style={styles.row}>
          <Rectangle width={113} height={36} radius={12} />
          <Rectangle width={134} height={24} radius={8} />
        </View>
      </Skeleton>
    </View>
  ));
};

const stylesheet = createStyleSheet(({components, colors, paddings, roundings}) => ({
  block: {
    ...components.hidden,
    marginBottom: paddings.x4,
    borderRadius: roundings.x10,
    backgroundColor: colors.surface.surfacePrimary,
  },
  row: {...components.rowAISB, height: 68, paddingHorizontal: paddings.x8},
}));
