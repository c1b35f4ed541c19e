import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Photo, PressArea, Typography} from '@lmco/dsgn-sstm/views';
import type {GoalVariant} from '@lmco/fmodule-goals';
import {View} from 'react-native';

type Props = GoalVariant['thumbnails'] & {readonly onPressItem: (deeplink: string) => void};

const SIZE = 56;

/** Links to places where purchases count towards the goal. */
export const Thumbnails = ({title, items, onPressItem}: Props) => {
  const {styles} = useStyles(stylesheet);
  if (items.length === 0) return null;
  return (
    <View style={styles.block}>
      <Typography.BodyM style={styles.title}>{title}</Typography.BodyM>
      <View style={styles.row}>
        {items.map(({image, deeplink}, index) => (
          <PressArea
            key={index}
            aria-label={`${title} ${index + 1}`}
            isDisabled={!deeplink}
            onPress={() => deeplink && onPressItem(deeplink)}
            style={({pressed}) => pressed && styles.pressed}
          >
            <Photo source={{uri: image}} width={SIZE} radius={16} />
          </PressArea>
        ))}
      </View>
    </View>
  );
};

const stylesheet = createStyleSheet(({colors, paddings}) => ({
  block: {gap: paddings.x4},
  title: {textAlign: 'center', color: colors.text.textSecondary},
  row: {flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: 5},
  pressed: {opacity: 0.7},
}));
