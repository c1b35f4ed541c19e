import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Header, PageBlock, Rectangle, Skeleton} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';

type Props = {readonly storeName: string | undefined; readonly onBack: () => void};

/**
 * Skeleton for customers who follow a link to a category. It hides the store's main screen, which opens the
 * category.
 */
export const CategoryOutline = ({storeName, onBack}: Props) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.screen} testID="CategoryOutline">
      <View style={styles.island}>
        <Header title=" " subtitle={storeName} useTopInset backgroundColor="transparent" onBack={onBack} />
      </View>
      <PageBlock>
        <Skeleton padding={0}>
          {[0, 1].map(row => (
            <View key={row} style={styles.row}>
              {[0, 1].map(index => (
                <View key={index} style={styles.card}>
                  <Rectangle width="100%" height={CARD_HEIGHT} borderRadius={16} />
                </View>
              ))}
            </View>
          ))}
        </Skeleton>
      </PageBlock>
    </View>
  );
};

const CARD_HEIGHT = 180;

const stylesheet = createStyleSheet(({components, paddings, roundings, colors}) => ({
  screen: {flex: 1, gap: paddings.x4, backgroundColor: colors.background.backgroundPrimary},
  island: {
    paddingVertical: paddings.x2,
    borderBottomLeftRadius: roundings.x10,
    borderBottomRightRadius: roundings.x10,
    backgroundColor: colors.surface.surfacePrimary,
  },
  row: {...components.row, gap: paddings.x4, marginBottom: paddings.x4},
  card: {flex: 1},
}));
