import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {PageBlock, Rectangle, Skeleton, Square} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';

export const RowsSkeleton = ({count = 6}: {readonly count?: number}) => {
  const {styles} = useStyles(stylesheet);
  return (
    <PageBlock style={styles.rows} testID="FavoritesSkeleton">
      <Skeleton padding={0}>
        {Array.from({length: count}, (_, index) => (
          <View key={index} style={styles.row}>
            <Square width={72} radius={12} />
            <View style={styles.texts}>
              <Rectangle width="80%" height={16} radius={8} />
              <Rectangle width="46%" height={16} radius={8} />
              <Rectangle width={72} height={16} radius={8} />
            </View>
          </View>
        ))}
      </Skeleton>
    </PageBlock>
  );
};

const stylesheet = createStyleSheet(({components, paddings}) => ({
  rows: {...components.hidden, gap: paddings.x10},
  row: {...components.row, gap: paddings.x8, height: 78},
  texts: {flex: 1, gap: paddings.x4},
}));
