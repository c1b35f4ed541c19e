import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon, ScalingArea, Typography} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {View} from 'react-native';
import {t} from '../texts';

type Props = {
  readonly title: string;
  /** Height of the pictures beside the tile. */
  readonly height: number;
  readonly onPress: () => void;
};

/** Last tile of a row that doesn't show everything. */
export const ShowAllTile = memo(({title, height, onPress}: Props) => {
  const {styles} = useStyles(stylesheet);
  return (
    <ScalingArea onPress={onPress} accessibilityLabel={t('allOf', {title})} style={styles.tile}>
      <View style={[styles.picture, {height}]}>
        <Icon name={IconNames.chevronsChevronRight16} size={16} />
      </View>
      <Typography.BodySBold style={styles.text}>{t('all')}</Typography.BodySBold>
    </ScalingArea>
  );
});

const stylesheet = createStyleSheet(({colors, paddings, roundings}) => ({
  tile: {width: 64},
  picture: {
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: roundings.x8,
    backgroundColor: colors.surface.surfaceSolidSecondary,
  },
  text: {marginTop: paddings.x3, textAlign: 'center'},
}));
