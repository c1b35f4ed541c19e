import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {PressArea, Rectangle, Skeleton, Typography} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {View} from 'react-native';

type CardProps = {
  readonly value: string;
  readonly unique: string | number;
  readonly onCardPress: (pressed: {readonly unique: string | number}) => void;
  readonly testID?: string;
};

/** One text of a list that was searched. */
export const SearchCard = memo(({value, unique, onCardPress, testID}: CardProps) => {
  const {styles} = useStyles(stylesheet);
  return (
    <PressArea
      onPress={() => onCardPress({unique})}
      style={({pressed}) => [styles.card, pressed && styles.pressed]}
      testID={testID}
    >
      <Typography.BodyL>{value}</Typography.BodyL>
    </PressArea>
  );
});

export const SkeletonSearchItem = () => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.item}>
      <Skeleton padding={0}>
        <Rectangle width="100%" height={28} marginBottom={8} />
        <Rectangle width="100%" height={4} />
      </Skeleton>
    </View>
  );
};

const ROWS = 5;

export const SkeletonSearchList = () => (
  <View>
    {Array.from({length: ROWS}, (_, index) => (
      <SkeletonSearchItem key={index} />
    ))}
  </View>
);

const stylesheet = createStyleSheet(({paddings, colors}) => ({
  card: {
    width: '100%',
    minHeight: 48,
    justifyContent: 'center',
    paddingHorizontal: paddings.x8,
    borderBottomWidth: 1,
    borderBottomColor: colors.surface.surfaceSolidSecondary,
  },
  pressed: {opacity: 0.6},
  item: {height: 40, marginVertical: paddings.x4},
}));
