import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Illustration, PageBlock, PressArea, Typography} from '@lmco/dsgn-sstm/views';
import type {Achievement} from '@lmco/fmodule-order-tips';
import {memo} from 'react';
import {View} from 'react-native';
import {t} from '../texts';

type Press = (achievement: Achievement) => void;

const Item = memo(({achievement, onPress}: {readonly achievement: Achievement; readonly onPress: Press}) => {
  const {styles} = useStyles(stylesheet);
  const {imageMiniUrl: uri, title} = achievement;
  return (
    <PressArea
      onPress={() => onPress(achievement)}
      style={({pressed}) => [styles.item, pressed && styles.pressed]}
    >
      <Illustration source={{uri}} width={48} height={48} />
      <Typography.BodyS style={styles.title} numberOfLines={2}>
        {title}
      </Typography.BodyS>
    </PressArea>
  );
});

type Props = {readonly achievements: readonly Achievement[]; readonly onPress: Press};

/** The achievements of a partner. */
export const Achievements = ({achievements, onPress}: Props) => {
  const {styles} = useStyles(stylesheet);
  return (
    <PageBlock title={t('achievements')}>
      <View style={styles.row}>
        {achievements.map(achievement => (
          <Item key={achievement.title} achievement={achievement} onPress={onPress} />
        ))}
      </View>
    </PageBlock>
  );
};

const stylesheet = createStyleSheet(({paddings}) => ({
  row: {flexDirection: 'row', flexWrap: 'wrap', gap: paddings.x4},
  item: {width: 100, alignItems: 'center', gap: paddings.x2},
  title: {textAlign: 'center'},
  pressed: {opacity: 0.6},
}));
