import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Circle, Rectangle, Skeleton} from '@lmco/dsgn-sstm/views';
import type {ReactNode} from 'react';
import {View} from 'react-native';

const CUISINE_WIDTHS = [99, 71, 120, 102];
const BUTTON_RADIUS = 20;

const Card = ({children}: {readonly children: ReactNode}) => (
  <View style={useStyles(stylesheet).styles.card}>
    <Skeleton padding={0}>{children}</Skeleton>
  </View>
);

/** Skeleton of the filters. */
export const ComboFiltersViewSkeletons = () => {
  const {styles, theme} = useStyles(stylesheet);
  const {Rounded} = theme.roundings;
  const name = <Rectangle width={120} height={24} radius={Rounded} />;
  return (
    <View style={styles.cards}>
      <Card>
        <View style={styles.chips}>
          {CUISINE_WIDTHS.map(width => (
            <Rectangle key={width} width={width} height={40} radius={Rounded} />
          ))}
        </View>
      </Card>
      <Card>
        <View style={styles.row}>
          {name}
          <View style={styles.buttons}>
            <Circle radius={BUTTON_RADIUS} />
            <Circle radius={BUTTON_RADIUS} />
          </View>
        </View>
      </Card>
      <Card>
        {name}
        <View style={styles.slider}>
          <Rectangle width="100%" height={24} radius={Rounded} />
        </View>
        <View style={styles.row}>
          <Rectangle width={45} height={14} radius={Rounded} />
          <Rectangle width={45} height={14} radius={Rounded} />
        </View>
      </Card>
      <Card>
        <View style={styles.row}>
          {name}
          <Rectangle width={40} height={24} radius={Rounded} />
        </View>
      </Card>
    </View>
  );
};

const stylesheet = createStyleSheet(({components, paddings, roundings, colors}) => ({
  cards: {gap: paddings.x2},
  card: {
    padding: paddings.x8,
    borderRadius: roundings.x12,
    backgroundColor: colors.surface.surfacePrimary,
  },
  chips: {...components.row, flexWrap: 'wrap', gap: paddings.x2},
  row: components.rowAISB,
  buttons: {...components.row, gap: paddings.x16},
  slider: {marginTop: paddings.x6, marginBottom: paddings.x3},
}));
